using System.Numerics;
using Gildrun.Battle.Modes;
using Gildrun.Battle.Run;
using Gildrun.Data;
using Gildrun.Meta.MiniEvents;
using Gildrun.Meta.SeasonEvents;
using Gildrun.Meta.Social;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>Plays with a player's means only: the stick and clicks. It takes a moment to react, and never revives or rerolls.</summary>
public sealed class Bot
{
    /// <summary>As for a person, 0.3 s pass between what it sees and what its thumb does.</summary>
    const int FramesToReact = 18;
    const float SecondsToRead = 0.8f;

    /// <summary>How often it takes the main way on in one dialog, before it sees that this leads nowhere.</summary>
    const int MostTries = 20;

    readonly Dictionary<Canvas, int> m_Tries = [];
    Canvas? m_Dialog;
    long m_LastAct;
    float m_ReadAt;
    Vector2 m_Intent;
    Eyes? m_LastLook;

    /// <summary>Picks perks, but takes no step beyond the one that the first battle waits for.</summary>
    public bool StandsStill { get; init; }

    /// <summary>Begins a small game where it finds one, again and again; else it leaves the page.</summary>
    public bool Plays { get; set; }

    /// <summary>Told of each dialog when the bot has read it, before it answers.</summary>
    public Action<Canvas>? Read { get; set; }

    /// <summary>To be called once a frame.</summary>
    public void Act()
    {
        if (Clock.Frame > m_LastAct + 1) m_Tries.Clear();
        m_LastAct = Clock.Frame;
        if (Canvas.TopDialog is { } dialog) Face(dialog);
        else Walk();
    }

    /// <summary>The way on in a dialog: the guide's target or the best perk, else the main button, the way back or the middle.</summary>
    void Answer(Canvas dialog)
    {
        if (dialog.Get<PopupTutorialMask>() is { } guide)
        {
            Hand.GoOn(guide.Target?.Rect.CanvasCenter ?? Vector2.Zero);
            return;
        }

        // Its bubble may lie on the middle, and takes a click without closing.
        if (dialog.Get<PopupTooltipItemReward>() is not null)
        {
            Hand.GoBack();
            return;
        }

        // A revive costs, and its offer ends by itself.
        if (dialog.Get<PopupRevive>() is not null) return;

        var buttons = dialog.Object.GetAllInChildren<Button>();
        bool picksOne = dialog.Get<PopupPerkArena>() is null;
        if (picksOne && dialog.Object.GetAllInChildren<ItemPerk>().MaxBy(card => Liking(card.m_PerkData)) is { } card && Uses(card)) return;

        bool leadsOn = !PassesOver(dialog) && (Plays || m_Tries.GetValueOrDefault(dialog) < MostTries);
        if (leadsOn && buttons.Exists(button => button.LeadsOn && Uses(button))) return;

        if (buttons.Find(button => button.Back) is not { } back) Hand.GoOn();

        // The testers' round button may lie on it.
        else if (!Uses(back)) Hand.GoBack();
    }

    bool Uses(Component control)
    {
        var touch = Hand.Use(control);
        if (touch == Hand.Touch.OnTheWay) m_ReadAt = Clock.RealTime;
        else if (m_Dialog is { } dialog) m_Tries[dialog] = m_Tries.GetValueOrDefault(dialog) + 1;
        return touch != Hand.Touch.OutOfReach;
    }

    /// <summary>Evolutions first, then what leads to one: more of the skills that are held, and their partners.</summary>
    public static int Liking(PerkModel perk)
    {
        var run = GameDataManager.getInstance();
        bool isHeld = run.m_ListPerks.Concat(run.m_ListPassivePerks).Any(held => held.m_PerkName == perk.m_PerkName);
        bool isPartner = run.m_ListPerks.Exists(held => held.m_ListUpgrade.Intersect(perk.m_ListUpgrade).Any());
        return perk switch
        {
            { IsEvolved: true } => 9,
            { m_Category: PerkCategory.Supply } => 0,
            { IsActive: true } => isHeld ? 7 : run.m_ListPerks.Count < 3 ? 6 : 3,
            _ => isPartner && !isHeld ? 5 : 2,
        };
    }

    /// <summary>
    /// Games go on for as long as anything can be sold, some rules begin anew after their last leaf, and a battle of the expedition leads
    /// back to the page that offers the next.
    /// </summary>
    bool PassesOver(Canvas dialog) => dialog.Get<Popup>() switch
    {
        PopupSeasonEventSpin festival => !festival.IsSeasonEventMiniGamePlaying,
        PopupMonopoly dice => !Plays && !dice.monopolySpinPanel.IsPlaying,
        PopupWhackAMole thieves => !Plays && !thieves.whackAMolePlayPanel.IsPlaying,
        PopupBounceWick balls => !Plays && !balls.Panel.bouncewickGameController.IsPlaying,
        PopupClanExpeditionNormalBattle or PopupClanExpeditionBossBattle => true,
        _ => dialog.Object.GetAllInChildren<RulesPage>().Count > 0,
    };

    void Face(Canvas dialog)
    {
        Hand.Steer(Vector2.Zero);
        if (dialog != m_Dialog)
        {
            m_Dialog = dialog;
            m_ReadAt = Clock.RealTime + SecondsToRead;
        }
        if (Clock.RealTime < m_ReadAt) return;

        m_ReadAt = Clock.RealTime + SecondsToRead;
        Read?.Invoke(dialog);
        Answer(dialog);
    }

    void Walk()
    {
        m_Dialog = null;
        m_Tries.Clear();
        long framesHeld = Clock.Frame % FramesToReact;
        if (framesHeld > Hand.Way.Length() * FramesToReact) Hand.Steer(Vector2.Zero);
        if (framesHeld != 0) return;

        Hand.Steer(m_Intent);
        if (PopupIngameTutorial.IsOpen) m_Intent = Vector2.UnitX;
        else if (StandsStill || InGameManager.Battle is not { m_IsStartMission: true } battle) m_Intent = Vector2.Zero;
        else m_Intent = LookAndChoose(battle);
    }

    Vector2 LookAndChoose(InGameBase battle)
    {
        m_LastLook = new Eyes(battle, m_LastLook);
        return Pilot.Choose(battle, m_LastLook, m_Intent, FramesToReact * Stage.UsualFrame);
    }
}
