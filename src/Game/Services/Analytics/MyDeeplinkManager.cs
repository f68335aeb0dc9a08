/*
 * Keeps the last link received and the feature name cut from it, and tells the listeners which
 * feature it means. OnInit subscribes to the platform, only once, and handles a link that is
 * already there; ActiveDeeplink repeats the stored one.
 */
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Services;

/// <summary>Turns the link that opened or reached the game ("gildrun://open?Arena") into the feature that the home screen opens.</summary>
public sealed class MyDeeplinkManager : SingletonObject<MyDeeplinkManager>
{
    public const GameFeature NoFeature = (GameFeature)(-1);

    string m_FeatureName = "";
    bool m_IsInit;

    public event Action<GameFeature>? m_OnActiveDeeplink;

    public string m_DeeplinkURL { get; private set; } = "";

    public void InitDeeplink()
    {
        if (m_IsInit) return;
        m_IsInit = true;

        Platform.LinkReceived += OnDeeplinkActivated;
        if (Platform.Link != "") OnDeeplinkActivated(Platform.Link);
    }

    public void OnDeeplinkActivated(string url)
    {
        m_DeeplinkURL = url;
        m_FeatureName = url.Split('?').ElementAtOrDefault(1)?.Split('&')[0] ?? "";
        Log.Info($"Deeplink: {url}");
        m_OnActiveDeeplink?.Invoke(GetActiveFeatureFromDeeplink());
    }

    /// <summary>Follows the last link again.</summary>
    public void ActiveDeeplink() => OnDeeplinkActivated(m_DeeplinkURL);

    public GameFeature GetActiveFeatureFromDeeplink()
    {
        if (m_FeatureName == "seasonevent") return GameFeature.SeasonEvent;
        // IsDefined accepts only exact names, so a number such as "3", which Parse alone would
        // take, gives NoFeature.
        return Enum.IsDefined(typeof(GameFeature), m_FeatureName) ? Enum.Parse<GameFeature>(m_FeatureName) : NoFeature;
    }

    protected override void OnInit() => InitDeeplink();

    protected override void OnDestroy() => Platform.LinkReceived -= OnDeeplinkActivated;
}
