using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A world and its trials.</summary>
public sealed class ChallengeModeChapter : Component
{
    [Child] ItemWorld itemWorld = null!;
    [Child] ChallengePlayItem[] listPlay = [];

    public void SetChallenge(int worldId)
    {
        if (DBHelper.GetWorldByIndex(worldId) is { } world) itemWorld.SetWorld(world);
        var trials = DBHelper.GetlistChallengeByChapter(worldId);
        foreach (var (index, item) in listPlay.Index())
        {
            item.SetActive(index < trials.Count);
            if (index < trials.Count) item.SetChallengeMode(trials[index]);
        }
    }
}
