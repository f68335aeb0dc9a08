using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>The puppeteer's dog: it lands with a thump, fights near its hero, and bursts when its time is up.</summary>
public sealed class DogPuppet : WalkingSummon
{
    const string WeaponClip = "weapon_on_3s";
    const string ExplosionEvent = "Explosion_Die";
    const int WeaponTrack = 2;
    const int MostVictims = 50;

    static readonly string[] s_Strikes = ["attack_1s", "attack_3s", "attack_5s"];

    /// <summary>Farther from its hero than this, it runs back.</summary>
    public float m_FollowRange = 3;

    /// <summary>Its skill's, which chooses the strike; from the second on it has a bone to strike with.</summary>
    public int m_Level = 1;

    public float m_DmgRatio;
    public float m_ExplosionRadius = 1;
    public Template? m_ExplosionEffect;

    /// <summary>One for each level.</summary>
    [Child] PetDmgBox[] m_DmgBox = [];
    [Child] PetDmgBox m_DmgAppearBox = null!;

    protected override PetDmgBox StrikeBox => m_DmgBox[Tier];

    protected override bool HasStrayed => Vector2.Distance(Position, m_Hero.Position) > m_FollowRange;

    int Tier => Math.Clamp(m_Level, 1, s_Strikes.Length) - 1;

    protected override string NextStrike() => s_Strikes[Tier];

    protected override void Deploy()
    {
        base.Deploy();
        Strike(m_DmgAppearBox);
        if (Tier > 0) m_Figure.Play(WeaponClip, track: WeaponTrack);
    }

    protected override void OnClipEvent(ClipPlay play, string name)
    {
        if (name == ExplosionEvent) DoBoom();
        else base.OnClipEvent(play, name);
    }

    protected override IEnumerable<string> Check() => base.Check().Concat(m_Figure.Lacks([.. s_Strikes, WeaponClip]));

    void DoBoom()
    {
        GunImpactEffect.SpawnIfWanted(m_ExplosionEffect, m_AttackPos.Position);
        SoundConfig.getInstance().PlaySoundMagicBallImpact();
        var hit = DamModel.Fresh(m_Hero.m_DmgSkillWithBuff * m_DmgRatio) with
        {
            m_DamType = DamType.Melee,
            m_DamBySkill = true,
            m_PerkUsed = m_PerkType,
        };
        foreach (var collider in Physics.OverlapCircle(m_AttackPos.Position, m_ExplosionRadius, Foes.Layers, MostVictims))
            if (Foes.At(collider, m_Hero) is { } foe) SkillHit.Deal(m_Hero, foe, hit);
    }
}
