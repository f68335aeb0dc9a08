using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Explains the ball game, leaf by leaf.</summary>
public sealed class PopupBouncewickGuide : SingletonPopup<PopupBouncewickGuide>;
