using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Explains the patrol and what its heroes add.</summary>
public sealed class PopupPatrolAssignHeroGuide : SingletonPopup<PopupPatrolAssignHeroGuide>;
