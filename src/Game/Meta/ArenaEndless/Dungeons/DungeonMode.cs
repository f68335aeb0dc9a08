using Gildrun.Core;
using Gildrun.Meta.Home;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>The dungeons' card: which one is open, and until when.</summary>
public sealed class DungeonMode : EventCard
{
    [Child] Label txtDesc = null!;
    [Child] TimeLeft txtTimeLeft = null!;

    public override bool IsOffered => ActionUtils.CanGoTo("event");

    public override void UpdateUI()
    {
        var open = EventUtils.InOrder()[0];
        txtDesc.Text = Texts.Of($"Default/{open.name_code}");
        var (isRunning, from, to) = EventUtils.GetEventAvailable(open);
        txtTimeLeft.Count(() => ((isRunning ? to : from) - Clock.Now).TotalSeconds, UpdateUI);
    }

    public void OnClickPlay() => SceneHome.instance?.OnClickEvent();
}
