using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>Explains the tower on three leaves.</summary>
public sealed class PopupEndlessGuide : SingletonPopup<PopupEndlessGuide>;
