using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Meta.Home;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>How the heroes' page and the equipment scene both offer a level, a star or an unlocking.</summary>
static class HeroSteps
{
    const float ChoiceSeconds = 4;

    /// <summary>Coloured and with a badge when the step can be taken. A grey button still takes a press, to say why not.</summary>
    public static void Offer(Button button, string look, bool isPossible)
    {
        button.Look = isPossible ? look : "off";
        MyUtils.ShowNoticeOnObject(button.Object, isPossible);
    }

    /// <summary>The hero has grown, and all that shows him is to follow.</summary>
    public static void TellOfGrowth(string heroUid)
    {
        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        HeroUtils.PostChange(heroUid);
    }

    /// <summary>
    /// Touching a hero chooses him, and many only want to look. So whoever leaves such a page with a weaker one reads it once, where he has come to.
    /// </summary>
    /// <param name="before">Who fought when the page opened.</param>
    public static void TellOfWeakerChoice(HeroModel? before) => Later.CallInRealTime(0, () =>
    {
        if (SceneHome.instance is null || DBHelper.GetCurrentHero() is not { } now || now.m_PlayerHeroUId == before?.m_PlayerHeroUId) return;

        var old = DBHelper.GetHeroFromPlayerHeroId(before?.m_PlayerHeroUId);
        if (old is null || PowerOf(now) >= PowerOf(old)) return;

        string words = Texts.Of("Hero/weaker_chosen", now.GetName(), old.GetName());
        Toast.ShowWhile(() => GameDataManager.getInstance().m_Hero_UID == now.m_PlayerHeroUId, words, ChoiceSeconds);

        static float PowerOf(HeroModel hero) => GameUtils.CalcHeroPower(hero.CalcStats());
    });

    /// <summary>The last level of all has the same code as the player's own level, and other words.</summary>
    public static void TellWhyNoLevel(HeroModel hero, int errorCode) =>
        Toast.Show(DBHelper.GetHeroUpgradeAt(hero.m_Level) is null ? Texts.Of("Hero/last_level") : ErrorMgr.getErrorCodeString(errorCode));
}
