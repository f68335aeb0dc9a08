using Gildrun.Battle.Hud;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.Battle.Modes;

/// <summary>Offers a magnet, a bomb or a potion for an ad at the moment when it is needed, each kind once in a round.</summary>
public static class EmergencyBlessingManager
{
    static float s_MagnetRestsUntil;
    static float s_SecondsOnOffer;

    /// <summary>Whether this run makes such offers.</summary>
    public static bool Available { get; private set; }

    static GameDataManager RunData => GameDataManager.getInstance();

    /// <summary>For a new battle scene. What was offered in which round belongs to the run, and is saved with it.</summary>
    public static void ResetData()
    {
        s_MagnetRestsUntil = 0;
        s_SecondsOnOffer = DBHelper.GetConfigFloat("time_show_blessing", 30);
        CheckAvailability();
    }

    public static void CheckAvailability()
    {
        bool isFarEnough = RunData.m_IsFirstTimePlay
            ? RunData.m_CurRound >= DBHelper.GetConfigInt("round_unlock_emergency_blessing_first_play", 1)
            : UserData.GetBestWorld() >= DBHelper.GetConfigInt("chapter_unlock_emergency_blessing", 0);
        Available = RunData.AllowsEmergencyBlessings && isFarEnough;
    }

    /// <summary>Once a battle is decided, no help is of use.</summary>
    public static void EndOffers()
    {
        Available = false;
        ButtonOf(BlessingType.Magnet)?.Deactivate();
        ButtonOf(BlessingType.Bomb)?.Deactivate();
        ButtonOf(BlessingType.Potion)?.Deactivate();
    }

    /// <summary>After a boss the field is full of gems anyway, so the plain magnet rests.</summary>
    /// <param name="timeReduct">The seconds of that rest which have passed already.</param>
    public static void EnterCooldownMagnetBlessing(float timeReduct)
    {
        if (Available) s_MagnetRestsUntil = Clock.Time + GameConfigManager.instance.CF_MAGNET_BLESSING_COOLDOWN_AFTER_BOSS - timeReduct;
    }

    public static void CheckCanShowBlessing(BlessingType blessing)
    {
        if (!Available || blessing == BlessingType.Magnet && Clock.Time < s_MagnetRestsUntil) return;
        if (ButtonOf(blessing) is not { IS_ACTIVE: false } button || button.Rests && !ComesOnce(blessing)) return;
        if (RunData.m_EmergencyBlessingData.TryGetValue(blessing, out int round) && round == RunData.m_CurRound) return;

        if (blessing == BlessingType.Magnet_Boss) s_MagnetRestsUntil = 0;
        RunData.m_EmergencyBlessingData[blessing] = RunData.m_CurRound;
        button.Activate(blessing, s_SecondsOnOffer);
        AdMediationMgr.CheckReloadRewardVideo();
    }

    /// <summary>For a help that nobody needs any more. When it is needed again in this round, it is offered again.</summary>
    public static void TakeBack(EmergencyBlessingButton button)
    {
        RunData.m_EmergencyBlessingData.Remove(button.m_BlessingType);
        button.Deactivate();
    }

    /// <summary>The battle stands still from the press to the answer, whatever comes before the ad.</summary>
    public static void OnClickBlessingItem(EmergencyBlessingButton button)
    {
        if (InGameManager.Battle is not { TakesPresses: true, m_Hero.IS_ALIVE: true } battle) return;

        InGameManager.PauseGame();
        float asked = Clock.RealTime;
        QLAdUtils.ShowRewardedVideo($"claim_ad_blessing_{button.m_BlessingType}", earned =>
        {
            if (InGameManager.Battle != battle) return;
            InGameManager.ResumeGame(InGameManager.SecondsToLookAgain(asked));
            if (!earned || battle.IS_ENDED_GAME) return;

            button.Deactivate();
            battle.Run(IUse(button.m_BlessingType));
        });
    }

    public static void OnUseBless(BlessingType blessing)
    {
        if (InGameManager.Battle is not { } battle) return;

        switch (blessing)
        {
            case BlessingType.Magnet or BlessingType.Magnet_Boss:
                battle.UseMagnet();
                break;
            case BlessingType.Bomb or BlessingType.Bomb_Boss:
                battle.UseBomb();
                break;
            case BlessingType.Potion or BlessingType.Potion_Boss:
                SoundConfig.getInstance().PlaySoundHealingPotion();
                battle.m_Hero.HealthPotionPickedUp();
                break;
        }
    }

    // In the moment in which the fight goes on: in the standstill nobody would see it, and a moment later the hero may have fallen.
    static IEnumerator<Wait> IUse(BlessingType blessing)
    {
        while (InGameManager.IS_PAUSE) yield return Wait.NextFrame;
        OnUseBless(blessing);
    }

    /// <summary>Whether its moment is the start of a wave. The others are asked for again as long as the need lasts.</summary>
    static bool ComesOnce(BlessingType blessing) => blessing is BlessingType.Bomb or BlessingType.Magnet_Boss;

    static EmergencyBlessingButton? ButtonOf(BlessingType blessing) => InGameManager.Battle?.mainGameUI is not { } hud ? null : blessing switch
    {
        BlessingType.Magnet or BlessingType.Magnet_Boss => hud.m_BlessingMagnet,
        BlessingType.Bomb or BlessingType.Bomb_Boss => hud.m_BlessingBomb,
        BlessingType.Potion or BlessingType.Potion_Boss => hud.m_BlessingPotion,
        _ => null,
    };

    [OnReset]
    static void Reset()
    {
        Available = false;
        s_MagnetRestsUntil = 0;
        s_SecondsOnOffer = 0;
    }
}
