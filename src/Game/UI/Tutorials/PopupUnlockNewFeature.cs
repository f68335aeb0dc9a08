/*
 * Announces a feature in stages: a grey icon under a rattling lock, a burst that colours it and
 * shows the words, and a flight to its door. Show starts the rattle, whose end calls
 * OnUnlockFinish; a tap goes to MoveIconFeature, which cuts the rattle short or, after it, starts
 * the flight. With or without a flight the end is OnIconFeatureMoveFinish, which removes the
 * popup, sets the feature unlocked and leaves the tutorial to a delayed HandOver.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>Unveils a feature that has just opened, sends its icon to its door, and hands over to its tutorial.</summary>
public sealed class PopupUnlockNewFeature : SingletonPopup<PopupUnlockNewFeature>
{
    const float RattleSeconds = 0.9f, BurstSeconds = 0.35f, FlightSeconds = 0.5f, FadeSeconds = 0.2f, HandOverSeconds = 0.25f;

    /// <summary>
    /// Static, because it has to outlast the popup, which is gone before the delayed HandOver
    /// clears this.
    /// </summary>
    static bool s_IsHandingOver;

    [Child] Group m_Scenery = null!;
    [Child] Group m_Words = null!;
    [Child] Label m_LbFeatureName = null!;
    [Child] Image m_ImgIconFeature = null!;
    [Child] Image m_Lock = null!;

    GameFeature m_GameFeature;
    /// <summary>
    /// Null when no tutorial is found for the feature; then the full announcement plays and
    /// HandOver asks for a calm home.
    /// </summary>
    TutorialData? m_Manner;
    Tween? m_Motion;
    bool m_IsFlying;

    /// <summary>From the announcement's beginning until its tutorial has had its chance.</summary>
    public static bool IS_WAITING_UNLOCK => IsOpen || s_IsHandingOver;

    public void Show(GameFeature gameFeature)
    {
        m_GameFeature = gameFeature;
        m_Manner = DBHelper.GetTutorialByNameCode($"{gameFeature}")?.data;
        QLGameLog.LogEvent($"unlock_feature_{gameFeature}_show");
        // Such a feature gets no announcement: the popup stays down and the finish follows
        // directly.
        if (m_Manner is { action_only: > 0 })
        {
            OnIconFeatureMoveFinish();
            return;
        }

        Show();
        m_LbFeatureName.Text = GameFeaturesUtils.GetFeatureName(gameFeature);
        m_ImgIconFeature.Picture = HomeDoors.Of(gameFeature)?.Face?.Invoke() ?? GameFeaturesUtils.GetFeatureImage(gameFeature);
        m_ImgIconFeature.Grey = 1;
        m_Words.Hide();
        m_Lock.Show();
        SoundConfig.getInstance().PlaySoundOpenShopChest();
        m_Motion = m_Lock.Object.PunchRotation(18, RattleSeconds, swings: 6).InRealTime().Then(OnUnlockFinish);
    }

    /// <summary>The tap: it hurries the unveiling on, and after that sends the icon home.</summary>
    public void MoveIconFeature()
    {
        // A second flight would also finish a second time, and hand over twice.
        if (m_IsFlying) return;

        if (m_Motion is { IsPlaying: true }) m_Motion.Complete();
        else if (SceneHome.instance?.DoorOf(m_GameFeature) is { IsLive: true } door) FlyTo(door);
        else OnIconFeatureMoveFinish();
    }

    public override void OnBackPress() => MoveIconFeature();

    static void HandOver(GameFeature feature, bool ignoresHome)
    {
        s_IsHandingOver = false;
        // Without a home, or with a popup counted on it, the tutorial is not triggered here unless
        // the feature ignores that check.
        bool isHomeCalm = SceneHome.instance is not null && SceneHome.m_PopupShowCount == 0;
        if (ignoresHome || isHomeCalm) TutorialTrigger.Trigger($"unlock_feature_{feature}");
        SceneHome.instance?.CheckGameFeaturesStatus();
    }

    [OnReset]
    static void Reset() => s_IsHandingOver = false;

    void OnUnlockFinish()
    {
        var icon = m_ImgIconFeature.Object;
        m_ImgIconFeature.Grey = 0;
        m_Words.Show();
        SoundConfig.getInstance().PlaySoundStarFX();
        icon.PunchScale(0.25f, BurstSeconds, swings: 1).InRealTime();
        m_Lock.Object.ScaleTo(2.5f, BurstSeconds).Eased(Ease.OutQuad).InRealTime();
        m_Lock.FadeTo(0, BurstSeconds).InRealTime();
    }

    void FlyTo(Rect door)
    {
        m_IsFlying = true;
        // The door's size and centre are read below and have to be up to date.
        Layouts.Rebuild();
        var icon = m_ImgIconFeature.Object;
        // Ends what is left of the burst's punch, which would otherwise pull at the same scale as
        // the tween below.
        Tween.CompleteAll(icon);
        m_Scenery.FadeTo(0, FadeSeconds).InRealTime();
        // Fits the icon's width to the door's shorter side: a door of 120 by 90 and an icon 180
        // wide give a scale of 0.5.
        icon.ScaleTo(MathF.Min(door.Width, door.Height) / m_ImgIconFeature.Rect.Width, FlightSeconds).InRealTime();
        icon.MoveTo(door.CanvasCenter, FlightSeconds).Eased(Ease.OutQuad).InRealTime().Then(OnIconFeatureMoveFinish);
    }

    void OnIconFeatureMoveFinish()
    {
        // Both are copied, since the delayed call runs after the popup is removed and another Show
        // may have set the fields anew.
        var feature = m_GameFeature;
        var ignoresHome = m_Manner is { ignore_check_home: > 0 };
        // Set before the popup goes, so that IS_WAITING_UNLOCK has no gap between the two.
        s_IsHandingOver = true;
        Later.CallInRealTime(HandOverSeconds, () => HandOver(feature, ignoresHome));
        RemovePopup();
        GameFeaturesUtils.SetUnlockFeature(feature);
        QLGameLog.LogEvent($"unlock_feature_{feature}_finish");
        SceneHome.instance?.CheckGameFeaturesUnlockStatus();
    }
}
