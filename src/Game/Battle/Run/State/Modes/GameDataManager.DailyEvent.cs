using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// The gold mine and the boss raid.
public sealed partial class GameDataManager
{
    public DailyEventRunType m_DailyRunType;
    public string m_BossRaidList = "";
    public MapPartType m_BossRaidMap;
}
