using System.Numerics;
using Gildrun.Battle.Enemies;
using Gildrun.Battle.Field;
using Gildrun.Battle.Skills;
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>What a pet shoots. It strikes as the pet does, with none of the hero's bonuses.</summary>
public abstract class PetProjectileController : SkillProjectile
{
    /// <summary>For a shot without speed, which would never arrive.</summary>
    const float SecondsOfAStillShot = 1;

    public Template? m_ImpactEffect;

    public BasePetController m_Pet { get; private set; } = null!;

    public override float DamageToScenery => Damage;

    protected override float Damage => m_Pet.m_PetModel.m_ATK * m_DmgRatio;

    /// <summary>Takes one from the pool on a pet's behalf; it does nothing until it is launched.</summary>
    public static PetProjectileController? Spawn(Template template, BasePetController pet, float dmgRatio, Vector2 at, float scale)
    {
        var made = Spawn<PetProjectileController>(template, pet.m_Hero, PerkType.None, dmgRatio, at, scale);
        made?.m_Pet = pet;
        return made;
    }

    public override void StartMove(Vector2 direction, float speed) =>
        StartMove(direction, speed, speed > 0 ? m_Range / speed : SecondsOfAStillShot);

    protected sealed override bool Deal(CharacterBase foe, DamModel hit)
    {
        var stats = m_Pet.m_PetModel;
        float share = Foes.IsBoss(foe) ? GameConfigManager.getInstance().CF_PET_BOSS_DMG_RATIO : 1;
        SkillHit.RollCrit(stats.m_CritRate, stats.m_CritDmg, ref hit);
        if (hit.m_DamEffect.m_Type != DamEffect.None) hit.m_DamEffect.m_Value = stats.m_ATK * share;
        hit.m_BonusDmgBoss = share;
        if (!SkillHit.Deliver(m_Hero, foe, hit)) return false;
        m_Pet.DamageDealt += hit.m_Dam * share;
        return true;
    }

    protected void SpawnImpactFX() => GunImpactEffect.SpawnIfWanted(m_ImpactEffect, Position, Object.LocalScale.X);

    protected override void OnCreate()
    {
        base.OnCreate();
        GamePrefabManager.CreateRecyleBin(m_ImpactEffect, OneShot.Bin);
    }
}
