using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>Explains the digging board on two leaves.</summary>
public sealed class PopupGraveyardInformation : SingletonPopup<PopupGraveyardInformation>;
