using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;
using static Gildrun.Core.LanguageUtils;

namespace Gildrun.Services;

/// <summary>What the game shows for an advertisement: a hero and a tip, for a few calm seconds. A battle stands still behind it.</summary>
public sealed class PopupAd : SingletonPopup<PopupAd>
{
    public const float Seconds = 5;

    static readonly InTurn s_Heroes = new("ad_heroes_seen"), s_Tips = new("ad_tips_seen");

    [Child] PosedFigure m_Hero = null!;
    [Child] Label m_LbHero = null!;
    [Child] Label m_LbTip = null!;
    [Child] ProgressBar m_Wait = null!;
    [Child] Button m_BtnTake = null!;
    [Child] Button BtnClose = null!;

    Action<bool>? m_Answer;
    float m_SecondsLeft;
    int m_SecondsShown;
    bool m_HasPrize;

    // One that a battle has built ahead serves all of its ads.
    bool m_IsBuiltAhead;

    bool IsWatched => m_SecondsLeft <= 0 || !m_HasPrize;

    /// <summary>Tells <paramref name="done"/> once whether the ad counts as watched.</summary>
    internal static void Play(bool hasPrize, Action<bool>? done) => Open().Begin(hasPrize, done);

    /// <summary>For a game that is being closed: an ad that was watched to its end pays, though nobody has taken the prize yet.</summary>
    internal static void PayIfWatched()
    {
        if (instance is { m_Answer: not null, m_HasPrize: true, IsWatched: true } ad) ad.Finish();
    }

    public void ClickClose()
    {
        if (IsWatched) Finish();
        else PopupMessage.Show2Btns(
            Texts.Of("Common/ad_leave"), Texts.Of("Common/notice"), Texts.Of("Common/exit"), Finish,
            Texts.Of("Common/ad_stay"), null, ButtonPosition.Right, leaves: ButtonPosition.Left);
    }

    protected override void FillForRehearsal()
    {
        m_IsBuiltAhead = true;
        Fill(hasPrize: true);
    }

    protected override void OnFrame()
    {
        if (m_SecondsLeft <= 0 || !ReferenceEquals(PopupManager.Top, this)) return;

        m_SecondsLeft -= Clock.RealDelta;
        ShowWait();
        if (m_SecondsLeft > 0 || !m_HasPrize) return;

        SoundConfig.getInstance().PlaySoundStarFX();
        // The next one comes without a pause, too.
        if (m_IsBuiltAhead) Assets.PreloadArtOf([Assets.Find<FigureData>(s_Heroes.Next(HeroesToMeet()))]);
    }

    // However else it ends, the asker is not left waiting.
    protected override void OnDisable() => TakeAnswer()?.Invoke(false);

    /// <summary>Any hero but the one whom every player knows; with the player's leave, one who has not joined them yet.</summary>
    static List<string> HeroesToMeet()
    {
        List<string> heroes = [.. DBHelper.GetListHeroConfigs().Select(hero => hero.hero_name_code).Where(hero => hero != DBHelper.StartingHero)];
        if (!AdConsent.AllowsPersonalAds) return heroes;

        var owned = DBHelper.GetListPlayerHeros().Select(hero => hero.hero_name_code).ToHashSet();
        return heroes.FindAll(hero => !owned.Contains(hero)) is { Count: > 0 } strangers ? strangers : heroes;
    }

    void Begin(bool hasPrize, Action<bool>? done)
    {
        m_Answer = done;
        Fill(hasPrize);
        s_Heroes.Count(HeroesToMeet());
        s_Tips.Count(LoadingTips.Known());
    }

    void Fill(bool hasPrize)
    {
        m_HasPrize = hasPrize;
        m_SecondsLeft = Seconds;
        m_LbTip.Term = s_Tips.Next(LoadingTips.Known());
        if (DBHelper.GetHeroConfigByNameCode(s_Heroes.Next(HeroesToMeet())) is { } hero) Introduce(hero);
        m_BtnTake.Caption?.Term = hasPrize ? "Common/ad_take" : "Common/continue";
        ShowWait();
    }

    void Introduce(DBHeroConfig hero)
    {
        m_Hero.Present(hero.hero_name_code);
        m_LbHero.Text = GetLocalizeString(hero.hero_name_code, hero.hero_name, LanguageCategory.Hero);
    }

    void ShowWait()
    {
        m_Wait.SetActive(!IsWatched);
        m_BtnTake.SetActive(IsWatched);

        // Who leaves early gives the prize up, so no mark leads there unasked.
        BtnClose.Matters = !IsWatched;
        m_Wait.Value = 1 - m_SecondsLeft / Seconds;

        int seconds = (int)MathF.Ceiling(m_SecondsLeft);
        if (seconds != m_SecondsShown) m_Wait.Caption?.SetTerm("Common/ad_wait", m_SecondsShown = seconds);
    }

    void Finish()
    {
        var answer = TakeAnswer();
        if (m_IsBuiltAhead) Hide();
        else RemovePopup();
        answer?.Invoke(IsWatched);
    }

    Action<bool>? TakeAnswer()
    {
        var answer = m_Answer;
        m_Answer = null;
        return answer;
    }
}
