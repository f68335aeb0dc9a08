using Gildrun.UI;

namespace Gildrun.Services;

/// <summary>The privacy choices; its switch stores itself.</summary>
public sealed class PopupPrivacyOptions : SingletonPopup<PopupPrivacyOptions>;
