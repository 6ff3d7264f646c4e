#pragma once
// The game's codes: roles, camps, phases, reasons, what a touch on a seat does, chat channels, times,
// and where resources lie. Numbers and texts are those of the servers, the content server and the feature
// modules.
#include <QDateTime>
#include <QStringList>
#include <array>
#include <optional>

struct KillGameConst {
  // Roles. -1 is a role that the player does not know.
  static constexpr int ShenFen_Type_PingMin = 0;      // civilian
  static constexpr int ShenFen_Type_ShaShou = 1;      // werewolf
  static constexpr int ShenFen_Type_JingCha = 2;      // werewolf hunter
  static constexpr int ShenFen_Type_YiSheng = 3;      // doctor
  static constexpr int ShenFen_Type_JuJi = 4;         // sniper
  static constexpr int ShenFen_Type_TeGong = 5;       // agent
  static constexpr int ShenFen_Type_KongBu = 6;       // terrorist
  static constexpr int ShenFen_Type_NiuZai = 7;       // cowboy
  static constexpr int ShenFen_Type_BangFei = 8;      // kidnapper
  static constexpr int ShenFen_Type_JiangShi = 9;     // zombie
  static constexpr int ShenFen_Type_Riotpolice = 10;  // riot police
  static constexpr int ShenFen_Type_Pyromania = 11;   // arsonist
  static constexpr int ShenFen_Type_Vinemagic = 12;   // vine monster
  static constexpr int ShenFen_Type_Dreadwind = 13;   // dreadwind
  static constexpr int ShenFen_Type_Naughtykid = 14;  // naughty kid

  // Camps. -1 is a watcher.
  static constexpr int GROUP_PINGMIN = 0;   // civilians
  static constexpr int GROUP_JINGCHA = 1;   // werewolf hunters
  static constexpr int GROUP_SHASHOU = 2;   // werewolves
  static constexpr int GROUP_JIANGSHI = 3;  // zombies

  // Whether a game runs at a table, and its phase. -1 is a phase that the player does not know.
  static constexpr int GAME_START_NO = 0;
  static constexpr int GAME_START_YES = 1;
  static constexpr int GAME_STATUS_READY = 0;            // waiting, no game running
  static constexpr int GAME_STATUS_PLAY_MC = 1;          // the opening animation of a night
  static constexpr int GAME_STATUS_NIGHT = 2;            // roles act
  static constexpr int GAME_STATUS_STOP_NIGHT = 3;       // the night has closed
  static constexpr int GAME_STATUS_SPEAK_VOTE = 4;       // day: speeches and votes
  static constexpr int GAME_STATUS_STOP_SPEAK_VOTE = 5;  // the day has closed

  // Why a player died
  static constexpr int DEAD_BY_KILLER = 1;  // the werewolves at night
  static constexpr int DEAD_BY_SNIPER = 2;
  static constexpr int DEAD_BY_DOCTOR = 3;                 // an injection
  static constexpr int DEAD_BY_TERRORIST = 4;              // the explosion; the terrorist dies with it
  static constexpr int DEAD_BY_TERRORIST_MYSELF = 5;       // the detonation failed, the terrorist dies alone
  static constexpr int DEAD_BY_TERRORIST_BOMB_DOCTOR = 6;  // the doctor, dragged down by the terrorist
  static constexpr int DEAD_BY_ZOMBIE = 7;                 // a bite
  static constexpr int DEAD_BY_ZOMBIE_POISON = 8;
  static constexpr int DEAD_BY_COWBOY = 9;
  static constexpr int DEAD_BY_KIDNAPPER = 10;
  static constexpr int DEAD_BY_SPY = 11;   // the agent's action
  static constexpr int DEAD_BY_DIVE = 12;  // put out for not acting
  static constexpr int DEAD_BY_VOTE = 13;
  static constexpr int DEAD_BY_TERRORIST_BOMB_SUCCESS = 14;  // the terrorist who detonated
  static constexpr int DEAD_BY_DOCTOR_KILL_TERRORIST = 15;   // the terrorist, by the doctor's needle
  static constexpr int DEAD_BY_COWBOY_KILL_MYSELF = 16;      // a bad bullet
  static constexpr int DEAD_BY_RIOTPOLICE = 17;              // smoke
  static constexpr int DEAD_BY_PYROMANIA = 18;               // fire
  static constexpr int DEAD_BY_TIANSHA = 19;                 // the dreadwind
  static constexpr int DEAD_BY_TENGMO_1 = 20;                // the vine
  static constexpr int DEAD_BY_TENGMO_2 = 21;                // the vine too, treated alike

  // What a touch on a seat does while the player may act. "" is nothing.
  static constexpr QLatin1String RENWU_OPERATE_FLG_SHAREN{"ShaRen"};          // werewolves vote whom to kill
  static constexpr QLatin1String RENWU_OPERATE_FLG_YANREN{"YanRen"};          // hunters check a role
  static constexpr QLatin1String RENWU_OPERATE_FLG_SHIZHEN{"ShiZhen"};        // doctor injects
  static constexpr QLatin1String RENWU_OPERATE_FLG_JUJI{"JuJi"};              // sniper shoots
  static constexpr QLatin1String RENWU_OPERATE_FLG_BAOHU{"BaoHu"};            // agent protects
  static constexpr QLatin1String RENWU_OPERATE_FLG_BOMB{"Bomb"};              // terrorist detonates
  static constexpr QLatin1String RENWU_OPERATE_FLG_QIANGJI{"QiangJi"};        // cowboy shoots
  static constexpr QLatin1String RENWU_OPERATE_FLG_BANGJIA{"BangJia"};        // kidnapper kidnaps
  static constexpr QLatin1String RENWU_OPERATE_FLG_SIYAO{"SiYao"};            // zombie bites
  static constexpr QLatin1String RENWU_OPERATE_FLG_RIOTPOLICE{"Riotpolice"};  // smoke bomb
  static constexpr QLatin1String RENWU_OPERATE_FLG_PYROMANIA{"Pyromania"};    // arsonist chooses a target
  static constexpr QLatin1String RENWU_OPERATE_FLG_VINEMAGIC{"Vinemagic"};    // vine monster sows
  static constexpr QLatin1String RENWU_OPERATE_FLG_DREADWIND_ABSORB{"Dreadwind_Absorb"};
  static constexpr QLatin1String RENWU_OPERATE_FLG_DREADWIND_BURST{"Dreadwind_Burst"};
  static constexpr QLatin1String RENWU_OPERATE_FLG_TOUPIAO{"TouPiao"};  // vote by day
  static constexpr QLatin1String RENWU_OPERATE_FLG_HUIPIAO{"HuiPiao"};  // withdraw the vote
  static constexpr QLatin1String RENWU_OPERATE_FLG_JINZHI{"JinZhi"};    // this seat may not be chosen now
  static constexpr QLatin1String RENWU_OPERATE_FLG_PRESENT_GIFT{"PresentGift"};  // give a gift

  // Chat channels, and the kinds of a line typed at the table
  static constexpr int CHAT_UI_TYPE_SYSTERM = 1;   // system messages
  static constexpr int CHAT_UI_TYPE_PUBLIC = 2;    // the whole table
  static constexpr int CHAT_UI_TYPE_YouLing = 3;   // ghosts: the dead, those who sit out and watchers
  static constexpr int CHAT_UI_TYPE_JIANGSHI = 4;  // zombies
  static constexpr int CHAT_UI_TYPE_JINGCHA = 5;   // werewolf hunters
  static constexpr int CHAT_UI_TYPE_SHASHOU = 6;   // werewolves
  static constexpr int CHAT_UI_TYPE_PINGMIN = 7;   // civilians, and a role's own notices
  static constexpr int CHAT_UI_TYPE_JIAZU = 8;     // family
  static constexpr int CHAT_UI_TYPE_VIP = 10;
  static constexpr QLatin1String CHAT_TYPE_CHAT{"Chat"};
  static constexpr QLatin1String CHAT_TYPE_XIAOLABA{"XiaoLaBa"};  // small loudspeaker, to this server
  static constexpr QLatin1String CHAT_TYPE_DALABA{"DaLaBa"};      // large loudspeaker, to all servers

  // Votes, and the cowboy's bullets
  static constexpr QLatin1String VOTE_TYPE_VOTE{"0"};
  static constexpr QLatin1String VOTE_TYPE_REGRET{"1"};    // a withdrawn vote
  static constexpr QLatin1String BULLET_TYPE_EMPTY{"0"};   // no bullet, no target
  static constexpr QLatin1String BULLET_TYPE_NORMAL{"1"};  // target locked
  static constexpr QLatin1String BULLET_TYPE_LUCKY{"2"};   // target locked, and one more choice
  static constexpr QLatin1String BULLET_TYPE_BAD{"3"};     // the cowboy shoots himself

  // Shapes that a tricky gift turns a figure into. 0 is its own.
  static constexpr int RenWu_Magic_Number_LeiShen = 1;  // thunder god
  static constexpr int RenWu_Magic_Number_Pig = 2;
  static constexpr int RenWu_Magic_Number_Shit = 3;  // dung
  static constexpr int GIFT_MAGIC_NUMBER_LEISHEN = 1;
  static constexpr int GIFT_MAGIC_NUMBER_PIG = 2;
  static constexpr int GIFT_MAGIC_NUMBER_SHIT = 3;

  // Lists of the gift picker and of the expression picker, and the two currencies
  static constexpr int GIFT_LIST_TYPE_PROP = 1;
  static constexpr int GIFT_LIST_TYPE_TRICKY = 2;
  static constexpr int GIFT_LIST_TYPE_LOVER = 3;
  static constexpr int EXPRESSION_LIST_TYPE_COMMON = 0;
  static constexpr int EXPRESSION_LIST_TYPE_VIP = 1;
  static constexpr int EXPRESSION_LIST_TYPE_SPECIAL = 2;  // comes with a suit
  static constexpr int MONEY_TYPE_GOLD = 0;               // paid from `money`, shown as diamonds
  static constexpr int MONEY_TYPE_SILVER = 1;             // paid from `silver`, shown as gold

  // Answers to a couple proposal, and the vote for another room host
  static constexpr QLatin1String COUPLE_REQUEST_REFUSE{"0"};
  static constexpr QLatin1String COUPLE_REQUEST_AGREE{"1"};
  static constexpr QLatin1String OPERATE_CHANGE_FANGZHU{"1"};
  static constexpr QLatin1String OPERATE_CHANGE_FANGZHU_CANCEL{"0"};  // withdrawn

  // What stands in place of a figure, and how its motion is shown
  static constexpr int RENWU_XINGXIANG_STATIC_LOADING = 1;  // "Loading..."
  static constexpr int RENWU_XINGXIANG_STATIC_WAITING = 2;  // "Waiting...": sits out the running game
  static constexpr int RENWU_XINGXIANG_STATIC_OFF = 3;      // "OFF": has left the running game
  static constexpr int MC_PLAY_FLG_NO = 0;                  // at once in its end pose
  static constexpr int MC_PLAY_FLG_YES = 1;                 // from the start

  // The table and this game
  static constexpr int TABLE_SEAT_COUNT = 18;
  static constexpr QLatin1String GameType{"MirbKillText"};
  static constexpr QLatin1String GAME_ID_KILL{"MirbKillText"};
  static inline int CREATE_TABLE_MAX_COUNT = 0;  // of VIP tables on a server; comes with the table list

  // Times in milliseconds. A phase of T from the server runs int(T * TIME_PERCENT / TIMER_SWEEP_FREQUENCY)
  // ticks.
  static constexpr int TIMER_SWEEP_FREQUENCY = 40;
  static constexpr double TIME_PERCENT = 0.96;
  static constexpr int MATCH_TABLE_USER_WAIT_TIMECOUNT = 300000;     // a match table waits for its players
  static constexpr int MATCH_TABLE_OFFLINE_COMEBACK_TIME = 1800000;  // and may be rejoined
  static constexpr int INTERVAL_DURATION = 35000;     // the VIP-invitation button stays hidden after use
  static constexpr int TIP_DISPLAY_DELAY_TIME = 500;  // a cell must be held before its tip shows

  // The figures that stand for all other players at a match table
  static constexpr QLatin1String MATCH_TABLE_FIGURE_MALE{
      "Face_12_0,Hair_12_0,EyeBrow_12_0,Eye_12_0,Nose_12_0,Mouth_12_0,UpperCos_12_0,LowerCos_12_0,Shoe_12_0,"
      "BodyAcss_-1,Mounts_-1,FaceAcss_12_0,FaceChar_-1,HairAcss_-1,HeadEffect_-1,EyeEffect_-1,"
      "FaceEffect_-1,BodyEffect_-1,WudiEffect_-1,LoverEffect_-1,beijing_-1,suitid_0"};
  static constexpr QLatin1String MATCH_TABLE_FIGURE_FEMALE{
      "Face_12_0,Hair_13_0,EyeBrow_13_0,Eye_13_0,Nose_13_0,Mouth_13_0,UpperCos_13_0,LowerCos_-1,Shoe_13_0,"
      "BodyAcss_-1,Mounts_-1,FaceAcss_13_0,FaceChar_-1,HairAcss_-1,HeadEffect_-1,EyeEffect_-1,"
      "FaceEffect_-1,BodyEffect_-1,WudiEffect_-1,LoverEffect_-1,beijing_-1,suitid_0"};

  // Competition props, by type and number
  static constexpr int COMPETITION_PROP_TICKETS_TYPE = 1;
  static constexpr int COMPETITION_ONE_SLIVER_TICKETS_NUMBER = 1;  // normal, paid in `silver`
  static constexpr int COMPETITION_ONE_GOLD_TICKETS_NUMBER = 5;    // advanced, paid in `money`
  static constexpr int COMPETITION_CITIE_TYPE = 4;                 // magnets
  static constexpr int COMPETITION_JIFEN_CITIE_NUMBER = 1;         // score magnet
  static constexpr int COMPETITION_FENGKUANG_CITIE_NUMBER = 2;     // crazy magnet

  // The props shop: its modes, its lists, its categories and their sub-categories
  static constexpr QLatin1String CATEGORY_REGEDITER{"0"};  // choosing the first figure
  static constexpr QLatin1String CATEGORY_SHOP{"1"};
  static constexpr QLatin1String CATEGORY_BAG{"2"};
  static constexpr QLatin1String SHOP_TYPE_NEW{"New"};
  static constexpr QLatin1String SHOP_TYPE_TOU{"1"};        // head
  static constexpr QLatin1String SHOP_TYPE_YIFU{"2"};       // clothes
  static constexpr QLatin1String SHOP_TYPE_GEXING{"3"};     // accessories
  static constexpr QLatin1String SHOP_TYPE_TAOZHUANG{"4"};  // suits
  static constexpr QLatin1String SHOP_TYPE_POP{"Pop"};      // chat bubbles
  static constexpr QLatin1String BAG_TYPE_ALL{"All"};
  static constexpr int COLOR_WIDTH = 46;  // a cell of the colour bar
  static constexpr int COLOR_HEIGHT = 13;
  static const QStringList TOU_XIAOFENLEI_ARR, YIFU_XIAOFENLEI_ARR, GEXING_XIAOFENLEI_ARR,
      TAOZHUANG_XIAOFENLEI_ARR;

  // The parts of a random first figure: "1" always comes, "0" every other time. The parts that must not be
  // empty are looked up as ",<part>,".
  static const QStringList REGEDITER_RANDOM_TYPE;
  static constexpr QLatin1String FIGURE_MUST_HAVE{
      ",Face,Hair,EyeBrow,Eye,Nose,Mouth,UpperCos,LowerCos,Shoe,"};

  // A time window in which the shop sells cheaper, perhaps only at some hours of the day. None is known at
  // start.
  struct ShopDiscountActivity {
    QDateTime systime;       // the server's time ...
    qint64 compuettime = 0;  // ... when our clock stood at this
    QDateTime starttime, endtime;
    QString everydstarttime, everydendtime;  // "<hour>:<minute>:<second>"
  };
  static inline std::optional<ShopDiscountActivity> ShopDiscountActivityObject;

  // Where resources lie on the content server. SAVEDATA_ begins the name of the local copy, whose rest is the
  // same. The feature modules build their addresses from these too.
  static constexpr QLatin1String Mobile_BG_SOUND_PATH{
      "/web/resources/images/MirbMobileEN/GameSound/BGSound/"};
  static constexpr QLatin1String RenWu_MC_Path{"/web/resources/images/MirbMobileEN/RenWuRes/mc/"};
  static constexpr QLatin1String SAVEDATA_RENWU_MC_PATH{"MirbKillRenWuRes/mc/"};
  static constexpr QLatin1String Mobile_RenWu_Res_Path{"/web/resources/images/MirbMobileEN/RenWuRes/res/"};
  static constexpr QLatin1String SAVEDATA_RENWU_RES_PATH{"MirbKillRenWuRes/res/"};
  static constexpr QLatin1String SAVEDATA_RENWU_RES_BEIJING{"MirbKillRenWuRes/res/beijing"};
  static constexpr QLatin1String RenWu_Resource_Type_Pop{"Pop"};
  static constexpr QLatin1String Mobile_EffectPicPath{"/web/resources/images/MirbMobileEN/RenWuEffectIcon/"};
  static constexpr QLatin1String SAVEDATA_EFFECTPIC_PATH{"RenWuEffectIcon/"};
  static constexpr QLatin1String Mobile_GAME_BG_PATH_LARGE{
      "/web/resources/images/MirbMobileEN/GameBG/Large/"};
  static constexpr QLatin1String SAVEDATA_GAME_BG_PATH_LARGE{"GameBG/Large/"};
  static constexpr QLatin1String Mobile_GAME_BG_PATH_TINY{"/web/resources/images/MirbMobileEN/GameBG/Tiny/"};
  static constexpr QLatin1String SAVEDATA_GAME_BG_PATH_TINY{"GameBG/Tiny/"};
  static constexpr QLatin1String CHENGJIU_PIC_PATH{"/web/resources/images/MirbMobileEN/ChengJiuRes/"};
  static constexpr QLatin1String SAVEDATA_CHENGJIU_PIC_PATH{"ChengJiuRes/"};
  static constexpr QLatin1String NO_PORTRAIT_PATH{
      "/web/resources/images/ffvb3.jpg"};  // who has none shows this
  static constexpr QLatin1String GAME_GIFT_PATH{"/web/resources/images/MirbMobileEN/GameGift/"};
  static constexpr QLatin1String SAVEDATA_GAME_GIFT_PATH{"GameGift/"};
  static constexpr QLatin1String Mobile_GAME_EXPRESSION_PATH{
      "/web/resources/images/MirbMobileEN/GameExpression/"};
  static constexpr QLatin1String SAVEDATA_GAME_EXPRESSION_PATH{"GameExpression/"};
  static constexpr QLatin1String Mobile_GAME_MC_PATH{"/web/resources/images/MirbMobileEN/GameMC/"};
  static constexpr QLatin1String SAVEDATA_GAME_MC_PATH{"GameMC/"};
  static constexpr QLatin1String GAME_MC_TYPE_YanHuo{"YanHuo"};
  static constexpr QLatin1String SAVEDATA_GAME_MC_YANHUO_PATH{"YanHuo/"};
  static constexpr QLatin1String GAME_MC_TYPE_PROPEFFECT{"PropEffect"};
  static constexpr QLatin1String MOBILE_GAME_HELP_MC_PATH{"/web/resources/images/MirbMobileEN/GameHelpMC/"};
  static constexpr QLatin1String SAVEDATA_HELP_PAK_PATH{"GameHelpMC/"};
  static constexpr QLatin1String Mobile_PET_PROP_PATH{"/web/resources/images/MirbMobileEN/MirbPetProp/"};
  static constexpr QLatin1String SAVEDATA_PET_PROP_PATH{"MirbPetProp/"};
  static constexpr QLatin1String Mobile_PET_ICON_PATH{"/web/resources/images/MirbMobileEN/PetIcon/"};
  static constexpr QLatin1String SAVEDATA_PET_ICON_PATH{"PetIcon/"};
  static constexpr QLatin1String PK_CHENGJIU_PIC_PATH{"/web/resources/images/MirbMobileEN/PKChengJiuIcon/"};
  static constexpr QLatin1String SAVEDATA_PK_CHENGJIU_PIC_PATH{"PKChengJiuIcon/"};

  // From the table of GameRole.cpp; "" for an unknown role.
  static QString getNightOperateFlgByShenFen(int shenFen, const QString& skillType = {});
  static QString getShenFenNameByType(int shenFenType);

  static QString getBGSoundNameByCurrentBGId(int currentBGId, int gameStatus);  // "" plays nothing
};
