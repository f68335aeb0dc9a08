/*
 * Keeps a hero's timed statuses as a list of spawned icons, each holding its own remaining time,
 * while Switch turns a status into its effect on the hero or the battle. AddBuff starts both,
 * OnFrame drains the icons, and expired ones leave through End, which also undoes the effect.
 * Nothing drains while the hero is out of play, so SetBuffOnTakingControl has to catch up and
 * apply the effects again when he returns.
 */
using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.Battle.Characters;

/// <summary>The bad statuses that a hero is under, each at most once, as a row of icons over his head.</summary>
public sealed class CharacterAlignmentManager : Component
{
    const float FuseTakes = 0.75f;
    const float IconPitch = 0.42f;

    public HeroController m_Owner = null!;

    readonly List<CharacterAlignmentIcon> m_ListBuff = [];

    bool IsOwnerInPlay => m_Owner is { IS_ACTIVE: true, IS_ALIVE: true };

    /// <summary>The icon of a status that is in force.</summary>
    public CharacterAlignmentIcon? Find(AlignmentStatus status)
    {
        foreach (var icon in m_ListBuff)
        {
            if (icon.m_BuffType == status) return icon;
        }
        return null;
    }

    /// <summary>Starts a status, or starts its time anew.</summary>
    public void AddBuff(AlignmentStatus status, float duration)
    {
        // A status already in force keeps its icon and restarts at the new duration; the times do
        // not add up.
        if (!m_Owner.IS_ALIVE || (Find(status) ?? AddIcon(status)) is not { } icon) return;
        icon.Activate(duration);
        Switch(status, on: true);
    }

    public void ClearAllBuff()
    {
        while (m_ListBuff.Count > 0) End(m_ListBuff[^1]);
    }

    /// <summary>Takes a burning fuse off him, so that it never goes off.</summary>
    public void Defuse()
    {
        // Remove and not End, because switching a fuse off is what sets it off.
        if (Find(AlignmentStatus.FixedDmg_75HP) is { } fuse) Remove(fuse);
    }

    public void SetBuffOnTakingControl()
    {
        if (!IsOwnerInPlay) return;
        foreach (var icon in m_ListBuff)
        {
            icon.OnHeroRejoins();
            if (!icon.IsEnded) Switch(icon.m_BuffType, on: true);
        }
        EndExpired();
    }

    protected override void OnFrame()
    {
        if (!InGameManager.IS_ON_GAME || InGameManager.IS_PAUSE || !IsOwnerInPlay) return;
        // Only drains here; removing an icon inside the loop would break the enumeration, so
        // EndExpired follows it.
        foreach (var icon in m_ListBuff) icon.UpdateProgress(Clock.Delta);
        EndExpired();
    }

    CharacterAlignmentIcon? AddIcon(AlignmentStatus status)
    {
        var icon = TrashMan.spawn<CharacterAlignmentIcon>(GamePrefabManager.getInstance().GetAlignmentDmgIcon(status), parent: Object);
        if (icon is null) return null;
        m_ListBuff.Add(icon);
        Arrange();
        return icon;
    }

    // Looks anew each time: a fuse that kills the hero ends all the others.
    void EndExpired()
    {
        while (m_ListBuff.Find(static icon => icon.IsEnded) is { } expired) End(expired);
    }

    void End(CharacterAlignmentIcon icon)
    {
        // Out of the list before its effect ends: an exploding fuse may kill the hero and clear
        // the list from within Switch, and must not find itself there again.
        Remove(icon);
        Switch(icon.m_BuffType, on: false);
    }

    void Remove(CharacterAlignmentIcon icon)
    {
        m_ListBuff.Remove(icon);
        TrashMan.despawn(icon.Object);
        Arrange();
    }

    void Arrange()
    {
        // Centres the row: three icons stand at -0.42, 0 and 0.42, a single one at 0.
        float first = (m_ListBuff.Count - 1) * IconPitch / -2;
        for (int i = 0; i < m_ListBuff.Count; i++) m_ListBuff[i].Object.LocalPosition = new Vector2(first + i * IconPitch, 0);
    }

    // Ice and fire only show here: their damage effects slow and burn.
    void Switch(AlignmentStatus status, bool on)
    {
        switch (status)
        {
            case AlignmentStatus.LockWeapon:
                m_Owner.LOCK_WEAPON = on;
                if (on) m_Owner.StopWeaponEffect();
                break;
            case AlignmentStatus.LockMovement:
                m_Owner.LOCK_MOVEMENT = on;
                if (on) m_Owner.SetRigidbodyStatic();
                else m_Owner.SetRigidbodyDynamic();
                break;
            case AlignmentStatus.ReverseMovement:
                m_Owner.REVERSE_MOVEMENT = on;
                break;
            case AlignmentStatus.ScarecrowTrapPoison:
                if (on) InGameManager.Battle?.DoScarecrowPoisonOn();
                else InGameManager.Battle?.DoScarecrowPoisonOff();
                break;
            // A fuse goes off when it ends, by time or by ClearAllBuff, but only on a living hero
            // in play.
            case AlignmentStatus.FixedDmg_75HP when !on && IsOwnerInPlay:
                Explode();
                break;
        }
    }

    void Explode()
    {
        TrashMan.spawn(GamePrefabManager.getInstance().m_FixedDmgFireEffect, m_Owner.Position);
        m_Owner.DoFixedDmgHPPercent(FuseTakes, ignoreImmortal: true);
    }
}
