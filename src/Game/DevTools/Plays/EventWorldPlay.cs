/*
 * Starts one of an event's worlds through the home scene, which has to be open before SceneHome is
 * asked to start it.
 */
using Gildrun.Battle.Run;
using Gildrun.Meta.Home;

namespace Gildrun.DevTools;

/// <summary>A run through one of an event's own worlds.</summary>
public sealed class EventWorldPlay : BattlePlay
{
    static readonly int[] s_Worlds = [GameDataManager.EventStoryWorld, 444, 445, 446];

    protected override string Kind => "eventworld:1..4";
    protected override string Purpose => "an event's own story, or one of its long nights";

    protected override int? UsualReach => 5;

    protected override async Task Launch()
    {
        await OpenHome();
        // The choice counts from 1 and the array from 0: 2 starts world 444.
        SceneHome.ClickStartEvent(s_Worlds[Number(1, s_Worlds.Length) - 1]);
    }
}
