using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>
/// Touching a hero chooses him, and many only want to look. So whoever leaves such a page with a weaker one than he came with, or begins
/// a run there, is asked who shall fight; about each hero only until he has confirmed him.
/// </summary>
static class WeakerChoice
{
    static readonly HashSet<string> s_Confirmed = [];

    /// <param name="before">Who fought when the page opened.</param>
    public static void AskAfter(HeroModel? before) => AskOnArrival(before?.m_PlayerHeroUId).Forget("Asking who shall fight");

    /// <summary>Asks the same before a run that starts on such a page, and begins it with whoever was named.</summary>
    /// <param name="page">Without it nothing begins any more.</param>
    public static void AskBefore(HeroModel? before, SceneObject page, Action begin) =>
        AskAndBegin(before?.m_PlayerHeroUId, page, begin).Forget("Asking who shall fight before a run");

    /// <summary>Asks which of the two shall fight; the stronger one is the main answer.</summary>
    public static Task<bool> Prefer(HeroModel weaker, HeroModel stronger)
    {
        var (name, other) = (weaker.GetName(), stronger.GetName());
        string question = Texts.Of(
            "Hero/weaker_chosen", name, PowerOf(weaker).ToStringScientific(), other, PowerOf(stronger).ToStringScientific());
        return PopupGiveUp.AskAsync(question, name, other, Texts.Of("Hero/who_fights"), matters: true);
    }

    static async Task AskOnArrival(string? before)
    {
        await Later.RealSeconds(0);
        await Later.Until(() => !Scenes.IsChanging);
        if (InGameManager.Battle is null) await AskWhoFights(before);
    }

    // A question that goes with its page is answered, too, and must not start a run.
    static async Task AskAndBegin(string? before, SceneObject page, Action begin)
    {
        await AskWhoFights(before);
        Later.CallInRealTime(0, begin, page);
    }

    static async Task AskWhoFights(string? before)
    {
        if (DBHelper.GetCurrentHero() is not { } now || DBHelper.GetHeroFromPlayerHeroId(before) is not { } old) return;
        if (PowerOf(now) >= PowerOf(old) || s_Confirmed.Contains(now.m_PlayerHeroUId)) return;

        if (await Prefer(now, old))
        {
            s_Confirmed.Add(now.m_PlayerHeroUId);
            return;
        }
        GameDataManager.getInstance().ChooseHero(old.m_PlayerHeroUId);
        HeroUtils.PostChange(old.m_PlayerHeroUId);
    }

    static float PowerOf(HeroModel hero) => GameUtils.CalcHeroPower(hero.CalcStats(DBHelper.GetOwnClanPrivilege(ClanPrivilege.StatBoost)));

    [OnReset]
    static void Reset() => s_Confirmed.Clear();
}
