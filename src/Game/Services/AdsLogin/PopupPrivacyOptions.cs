using Gildrun.UI.Popups;

namespace Gildrun.Services.AdsLogin;

/// <summary>The privacy choices; its switch stores itself.</summary>
public sealed class PopupPrivacyOptions : SingletonPopup<PopupPrivacyOptions>;
