#pragma once
// Words that no name may hold, compared letter for letter and also inside longer words. Nothing but data.
#include <QStringList>

inline const QStringList kForbiddenWords =
    QString(
        // Insults and slurs in English. Words that mostly stand inside harmless ones are not here.
        "fuck shit bitch cunt bastard asshole arsehole whore slut wanker bollocks bellend dickhead cocksuck "
        "douchebag jackass nigger nigga faggot retard tranny wetback spastic raghead pussy penis vagina "
        "dildo blowjob handjob cumshot jizz porno gangbang pedophil paedophil molest incest "
        // The same in Chinese.
        "肏 屄 屌 婊 娼 妓 嫖 淫 尻 屎 粪 操你 操他 操她 日你 干你 草你 艹你 你妈 你媽 你爹 你娘 你爸 他妈 "
        "他媽 尼玛 妈的 妈逼 媽逼 傻逼 傻B 煞笔 沙比 二逼 装逼 苦逼 逼样 鸡巴 雞巴 几把 鸡八 阴茎 阴道 阴毛 "
        "肛门 肛交 口交 乱交 做爱 性交 性爱 打炮 约炮 援交 自慰 射精 精液 乳交 奶子 裸聊 裸照 色情 黄片 "
        "黄色网 成人网 成人片 春药 迷药 贱人 贱货 贱种 烂货 骚货 骚逼 破鞋 杂种 雜種 野种 畜生 王八蛋 "
        "王八羔 龟儿子 龟孙子 狗日的 狗杂碎 狗娘养 混蛋 滚蛋 去死吧 死全家 全家死 断子绝孙 祖宗十八代 "
        "不得好死 脑残 腦殘 弱智 智障 白痴 废物点心 残废 变态狂 死胖子 死肥猪 死人妖 死太监 黑鬼 鬼佬 "
        "洋鬼子 高丽棒子 小日本 支那 阿三仔 "
        // Violence against people, and those who preach it.
        "强奸 強姦 轮奸 迷奸 奸杀 鸡奸 兽交 恋童癖 虐童 虐待儿童 人贩子 拐卖 贩卖人口 卖器官 分尸案 割腕 "
        "烧炭自杀 教你自杀 自杀群 屠杀平民 恐怖分子 恐怖袭击 人体炸弹 自杀式袭击 基地组织 伊斯兰国 塔利班 "
        "博科圣地 奥姆真理教 三K党 纳粹 納粹 法西斯 种族清洗 白人至上 "
        // Persons of state and of history under whose names nobody plays.
        "希特勒 希姆莱 戈培尔 墨索里尼 东条英机 東條英機 波尔布特 本拉登 本·拉登 萨达姆 卡扎菲 斯大林 "
        "麻原彰晃 习近平 習近平 毛泽东 毛澤東 邓小平 鄧小平 特朗普 拜登 奥巴马 普京 泽连斯基 金正恩 金正日 "
        "安倍晋三 默克尔 马克龙 "
        // State bodies and offices, and the game's own staff.
        "国务院 國務院 公安局 公安部 派出所 检察院 人民法院 国防部 外交部 总统府 国家主席 总书记 联合国 "
        "警察局 管理员 管理員 系统消息 系统公告 系统通知 游戏管理 运营团队 工作人员 版主 "
        // Swindles, drugs, weapons and games for money.
        "外挂 代充 私服 刷钻 刷金币 加微信 加QQ 中奖通知 高利贷 裸贷 办证 发票代开 刷单兼职 海洛因 冰毒 "
        "摇头丸 可卡因 大麻 吸毒 贩毒 毒品 枪支 卖枪 炸药 六合彩 时时彩 百家乐 赌球 赌场 博彩")
        .split(' ');
