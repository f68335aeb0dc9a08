using Gildrun.Net;

namespace Gildrun.Battle.Run;

// A match of the arena.
public sealed partial class GameDataManager
{
    public ArenaCompetitorData? m_ArenaOpponentData;
}
