using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Heroes;

/// <summary>How the heroes' page and the equipment scene both offer a level, a star or an unlocking.</summary>
static class HeroSteps
{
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

    /// <summary>The last level of all has the same code as the player's own level, and other words.</summary>
    public static void TellWhyNoLevel(HeroModel hero, int errorCode) =>
        Toast.Show(DBHelper.GetHeroUpgradeAt(hero.m_Level) is null ? Texts.Of("Hero/last_level") : ErrorMgr.getErrorCodeString(errorCode));
}
