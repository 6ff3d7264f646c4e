#pragma once
// The motions of a seated figure and the sounds that go with them. A motion's number names its animation on
// the content server and in the figure renderer.
#include <QHash>
#include <QStringList>

struct KillRenWuConstant {
  // The types of motions.
  static constexpr int RENWU_MOTION_TYPE_STATIC = 1;  // the standing pose
  static constexpr int RENWU_MOTION_TYPE_ROLE = 2;    // what roles do: actions, deaths, transformations
  static constexpr int RENWU_MOTION_TYPE_GIFT = 3;
  static constexpr int RENWU_MOTION_TYPE_EXPRESS = 4;
  static constexpr int RENWU_MOTION_TYPE_GAMEOVER = 5;

  static int getRenWuMotionType(int motionNumber);
  static bool isGiftMotion(int motionNumber) { return motionNumber >= 8001 && motionNumber <= 8084; }
  static constexpr int EXPRESSIONS = 33;  // their motions follow 9000
  static bool isExpressMotion(int motionNumber) {
    return motionNumber > 9000 && motionNumber <= 9000 + EXPRESSIONS;
  }
  static bool isGameOverMotion(int motionNumber);
  static bool isDeadMotion(int motionNumber);  // stills the effects of who dies; zombies do not (Deaths.cpp)
  static bool isEffectsMotion(int motionNumber);               // of a gift that moves giver and receiver
  static bool isEffectsMotion_Nobody(int motionNumber);        // drawn over a pig or dung, without the avatar
  static int getMotionNumberByExpressionId(int expressionId);  // 9000 and the id; 0: none

  // The sounds of a motion in their order, none for most motions. A sequence ends with its last sound.
  static QStringList getSoundNameListByMotionNumber(int motionNumber);
  // Times in milliseconds.
  struct SoundProperty {
    int playTime;
    QHash<int, int> delays;  // from the start of a motion, by motion number
  };
  static const SoundProperty* getRenWuSoundPropertyObjBySoundName(const QString& soundName);  // may be none

  static constexpr int RenWu_MC_Type_Static = 1;
  static constexpr int RenWu_MC_Type_GameOver_Win = 1101;
  static constexpr int RenWu_MC_Type_GameOver_Lose = 1102;

  // Actions of the roles and what becomes of their targets
  static constexpr int RenWu_MC_Type_Dead_GongJue = 101;          // voted out by day
  static constexpr int RenWu_MC_Type_Dead_ShaRen = 301;           // killed by the werewolves
  static constexpr int RenWu_MC_Type_Dead_JuJi = 401;             // shot by the sniper
  static constexpr int RenWu_MC_Type_Dead_YiSheng501 = 501;       // an injection revives, or comes too late
  static constexpr int RenWu_MC_Type_Dead_YiSheng502 = 502;       // an injection does no harm
  static constexpr int RenWu_MC_Type_Dead_YiSheng503 = 503;       // an injection kills
  static constexpr int RenWu_MC_Type_Dead_YiSheng504 = 504;       // revived; follows 501
  static constexpr int RenWu_MC_Type_Dead_YiSheng505 = 505;       // the doctor, blown up by his target
  static constexpr int RenWu_MC_Type_Dead_NiuZai701 = 701;        // shot by the cowboy
  static constexpr int RenWu_MC_Type_Dead_NiuZai702 = 702;        // the cowboy shot himself
  static constexpr int RenWu_MC_Type_Dead_KongBu801 = 801;        // the terrorist, killed by an injection
  static constexpr int RenWu_MC_Type_Dead_KongBu802 = 802;        // the terrorist who set off his bomb
  static constexpr int RenWu_MC_Type_Dead_KongBu803 = 803;        // killed in the explosion
  static constexpr int RenWu_MC_Type_Dead_KongBu804 = 804;        // the bomb killed only the terrorist
  static constexpr int RenWu_MC_Type_Dead_SiPiao = 901;           // killed by the kidnapper
  static constexpr int RenWu_MC_Type_Dead_JiangShi1001 = 1001;    // turns into a zombie
  static constexpr int RenWu_MC_Type_Dead_JiangShi1002 = 1002;    // killed by zombie poison
  static constexpr int RenWu_MC_Type_Dead_JiangShi1003 = 1003;    // bitten at night
  static constexpr int RenWu_MC_Type_Dead_JiangShi1004 = 1004;    // turns into a zombie at once
  static constexpr int RenWu_MC_Type_Dead_JiangShi1005 = 1005;    // bitten to death by three zombies
  static constexpr int RenWu_MC_Type_Dead_Riotpolice1201 = 1201;  // surrounded by smoke
  static constexpr int RenWu_MC_Type_Dead_Riotpolice1202 = 1202;  // suffocated
  static constexpr int RenWu_MC_Type_Dead_Pyromania1301 = 1301;   // hit by a bottle, marked for burning
  static constexpr int RenWu_MC_Type_Dead_Pyromania1302 = 1302;   // burnt
  static constexpr int RenWu_MC_Type_Dead_Vinemagic1401 = 1401;   // seeds planted
  static constexpr int RenWu_MC_Type_Dead_Vinemagic1402 = 1402;   // strangled by vines
  static constexpr int RenWu_MC_Type_Dead_Dreadwind1501 = 1501;   // an attack is absorbed
  static constexpr int RenWu_MC_Type_Dead_Dreadwind1502 = 1502;   // killed by the dreadwind's power
  static constexpr int RenWu_MC_Type_Dead_Naughtykid1601 = 1601;  // the naughty kid is exposed

  // The agent, who guards players, by attacker
  static constexpr int RenWu_MC_Type_Dead_TeGong616 = 616;  // werewolves: a guarded player dies too
  static constexpr int RenWu_MC_Type_Dead_TeGong622 = 622;  // sniper: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong623 = 623;  // cowboy: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong624 = 624;  // werewolves: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong625 = 625;  // saved from dying with the agent
  static constexpr int RenWu_MC_Type_Dead_TeGong626 = 626;  // doctor: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong627 = 627;  // riot police: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong631 = 631;  // arsonist: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong635 = 635;  // vine monster: the agent saves a player
  static constexpr int RenWu_MC_Type_Dead_TeGong638 = 638;  // dreadwind: the agent saves a player

  // Gifts
  static constexpr int RenWu_MC_Type_Gift_Flower = 8001;   // a present arrives; the figure holds its picture
  static constexpr int RenWu_MC_Type_Gift_Lover = 8002;    // a lover present arrives
  static constexpr int RenWu_MC_Type_Gift_LeiShen = 8015;  // turned into the thunder god
  static constexpr int RenWu_MC_Type_Gift_Shit = 8016;     // turned into dung
  static constexpr int RenWu_MC_Type_Gift_Pig = 8017;      // turned into a pig
  static constexpr int RenWu_MC_Type_Gift_Reborn = 8018;   // resurrection card
  static constexpr int RenWu_MC_Type_Gift_BlessWater = 8031;    // health potion
  static constexpr int RenWu_MC_Type_Gift_Family_Food = 8032;   // food, in a family room
  static constexpr int RenWu_MC_Type_Gift_Family_Drink = 8033;  // a drink, in a family room
  static constexpr int RenWu_MC_Type_Gift_Couple = 8034;        // a couple present arrives

  // Gifts that also move the giver. Self: the giver is among the receivers. Nobody: over a pig or dung.
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Send = 8003;
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Receive = 8004;
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Self = 8011;
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Send_Nobody = 8019;
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Receive_Nobody = 8020;
  static constexpr int RenWu_MC_Type_Gift_Flyknife_Self_Nobody = 8027;
  static constexpr int RenWu_MC_Type_Gift_Missile_Send = 8005;
  static constexpr int RenWu_MC_Type_Gift_Missile_Receive = 8006;
  static constexpr int RenWu_MC_Type_Gift_Missile_Self = 8012;
  static constexpr int RenWu_MC_Type_Gift_Missile_Send_Nobody = 8021;
  static constexpr int RenWu_MC_Type_Gift_Missile_Receive_Nobody = 8022;
  static constexpr int RenWu_MC_Type_Gift_Missile_Self_Nobody = 8028;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Send = 8007;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Receive = 8008;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Self = 8013;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Send_Nobody = 8023;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Receive_Nobody = 8024;
  static constexpr int RenWu_MC_Type_Gift_Railgun_Self_Nobody = 8029;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Send = 8009;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Receive = 8010;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Self = 8014;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Send_Nobody = 8025;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Receive_Nobody = 8026;
  static constexpr int RenWu_MC_Type_Gift_Mobster_Self_Nobody = 8030;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Send = 8035;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Receive = 8036;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Self = 8037;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Send_Nobody = 8038;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Receive_Nobody = 8039;
  static constexpr int RenWu_MC_Type_Gift_QiuBiTe_Self_Nobody = 8040;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Send = 8041;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Receive = 8042;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Self = 8043;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Send_Nobody = 8044;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Receive_Nobody = 8045;
  static constexpr int RenWu_MC_Type_Gift_RedEnvelope_Self_Nobody = 8046;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Send = 8047;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Receive = 8048;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Self = 8049;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Send_Nobody = 8050;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Receive_Nobody = 8051;
  static constexpr int RenWu_MC_Type_Gift_CaiShen_Self_Nobody = 8052;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Send = 8053;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Receive = 8054;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Self = 8055;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Send_Nobody = 8056;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Receive_Nobody = 8057;
  static constexpr int RenWu_MC_Type_Gift_FuJia_Self_Nobody = 8058;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Send = 8061;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Receive = 8062;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Self = 8063;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Send_Nobody = 8064;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Receive_Nobody = 8065;
  static constexpr int RenWu_MC_Type_Gift_Three_Flyknife_Self_Nobody = 8066;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Send = 8067;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Receive = 8068;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Self = 8069;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Send_Nobody = 8070;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Receive_Nobody = 8071;
  static constexpr int RenWu_MC_Type_Gift_Eight_Flyknife_Self_Nobody = 8072;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Send = 8073;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Receive = 8074;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Self = 8075;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Send_Nobody = 8076;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Receive_Nobody = 8077;
  static constexpr int RenWu_MC_Type_Gift_HuoJi_Self_Nobody = 8078;
  static constexpr int RenWu_MC_Type_Gift_AllRedEnvelope_Receive = 8079;
  static constexpr int RenWu_MC_Type_Gift_AllRedEnvelope_Self = 8080;
  static constexpr int RenWu_MC_Type_Gift_AllRedEnvelope_Receive_Nobody = 8081;
  static constexpr int RenWu_MC_Type_Gift_AllRedEnvelope_Self_Nobody = 8082;
  static constexpr int RenWu_MC_Type_Gift_ErTiJiao_Receive = 8083;  // cannon cracker
  static constexpr int RenWu_MC_Type_Gift_ErTiJiao_Receive_Nobody = 8084;
};
