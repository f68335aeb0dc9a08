using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Explains whom to thump, and whom not.</summary>
public sealed class PopupWhackAMoleRule : SingletonPopup<PopupWhackAMoleRule>;
