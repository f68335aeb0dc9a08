using Gildrun.Meta.Home;
using Gildrun.UI.Popups;

namespace Gildrun.UI.Tutorials;

/// <summary>Unveils a feature that has just opened, sends its icon to its door, and hands over to its tutorial.</summary>
public sealed class PopupUnlockNewFeature : SingletonPopup<PopupUnlockNewFeature>
{
    public static bool IS_WAITING_UNLOCK { get; private set; }

    public void Show(GameFeature gameFeature) => IS_WAITING_UNLOCK = false;
}
