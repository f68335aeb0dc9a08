/*
 * Gives one torch two phases, a flight with the fire hidden and then a time of burning where it
 * lies. StartMove stores the burning time and sets off; OnTimeUp lands the torch the first time
 * and ends it the second, telling the phases apart by whether the fire's object is active. A foe
 * that survives a hit is slowed or burnt as the gear says.
 */
using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Battle.Enemies;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Skills;

/// <summary>Flies harmlessly, lands, and burns: whoever stands in the fire is hurt again and again.</summary>
public sealed class TorchOBJ : SkillProjectile
{
    /// <summary>What it leaves on a mob, for a hero whose gear says so.</summary>
    public DamEffectModel m_Burn;

    [Child] SceneObject m_Look = null!;
    [Child] Collider m_Fire = null!;

    float m_BurningTime;

    public bool m_IsBurning => m_Fire.Object.ActiveSelf;

    public void StartMove(Vector2 direction, float speed, float range, float burningTime)
    {
        m_BurningTime = burningTime;
        ShowFire(false);
        StartMove(direction, speed, FlightTime(range, speed));
    }

    /// <summary>Burns where it is, without a flight.</summary>
    public void StartMove_BurstImmediately(float burningTime)
    {
        // This stores the burning time and puts the fire out, so that Land starts from the same
        // state as after a flight.
        StartMove(Vector2.Zero, speed: 0, range: 0, burningTime);
        Land();
    }

    protected override bool StrikesOnlyAtItsEnd => true;

    protected override void OnTimeUp()
    {
        if (m_IsBurning) End();
        else Land();
    }

    protected override void OnTouch(CharacterBase foe)
    {
        if (!Hit(foe) || !foe.IS_ALIVE) return;
        if (foe is EnemyController enemy) Scorch(enemy);
        else if (foe is HeroController opponent) Scorch(opponent);
    }

    void Land()
    {
        SoundConfig.getInstance().PlaySoundTorchImpact();
        m_Rigidbody.Velocity = Vector2.Zero;
        ShowFire(true);
        // The new lifetime leads to a second OnTimeUp, which finds the fire lit and ends the
        // torch.
        LiveFor(Extended(m_BurningTime));
    }

    void ShowFire(bool burns)
    {
        m_Look.SetActive(!burns);
        m_Fire.SetActive(burns);
    }

    void Scorch(EnemyController enemy)
    {
        // Bosses are spared the slowdown and only mobs burn, while an opposing hero can get both.
        if (Gear.m_Stat_Torch_Slow > 0 && !Foes.IsBoss(enemy)) enemy.SlowDown(Gear.m_Stat_Torch_Slow);
        if (Gear.m_Stat_Torch_Burn > 0 && enemy.IsMob) enemy.ApplyDirectHarmfulEffet(BurnFor(enemy.m_HP_Original));
    }

    void Scorch(HeroController opponent)
    {
        if (Gear.m_Stat_Torch_Slow > 0) opponent.StartIceSlowDown(Gear.m_Stat_Torch_Slow, playEffect: true);
        if (Gear.m_Stat_Torch_Burn > 0) opponent.ApplyHarmfulEffect(BurnFor(opponent.m_HeroData.m_HP));
    }

    /// <summary>
    /// Changes a copy, so m_Burn stays as it was set: a gear value of 0.02 against 500 health gives
    /// 10.
    /// </summary>
    DamEffectModel BurnFor(float health) => m_Burn with { m_Value = Gear.m_Stat_Torch_Burn * health };
}
