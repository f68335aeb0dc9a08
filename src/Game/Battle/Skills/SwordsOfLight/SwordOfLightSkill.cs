using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>Sends a fan of waves where the hero walks. With the right gear every sixth attack also sends one to each diagonal.</summary>
public class SwordOfLightSkill : SwingSkill
{
    const int SpecialAttack = 6;
    const string AroundAnimation = "Normal";

    protected const int Diagonals = 4;

    /// <summary>Half the width of a fan, in degrees.</summary>
    public float m_HalfMaxRange = 15;

    [Child] Figure m_AroundEffect = null!;

    int slashCount;

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        slashCount = 0;
        m_AroundEffect.Object.Hide();
    }

    protected sealed override void Fire(int index)
    {
        slashCount = (slashCount + 1) % SpecialAttack;
        if (slashCount == 0 && Gear.m_SuperSlash)
        {
            SoundConfig.getInstance().PlaySoundSwordOfLight2();
            BigSlash();
        }
        SlashWave();
    }

    protected virtual void SlashWave() => ShootAhead();

    protected virtual void BigSlash()
    {
        Run(IShine(times: 1));
        FollowUp(Diagonals, m_Spacing, ShootDiagonal);
    }

    protected void ShootAhead() => ShootSwordBlastBatch(m_Hero.m_MoveDirection.Angle());

    protected void ShootDiagonal(int index) => ShootSwordBlastBatch(45 + 90 * index);

    /// <summary>Swords of light rise around the hero.</summary>
    protected IEnumerator<Wait> IShine(int times)
    {
        m_AroundEffect.Object.Show();
        for (int time = 0; time < times; time++) yield return Wait.Seconds(m_AroundEffect.Play(AroundAnimation, blend: 0).Seconds);
        m_AroundEffect.Object.Hide();
    }

    protected override IEnumerable<string> Check() => [.. base.Check(), .. m_AroundEffect.Lacks(AroundAnimation)];

    void ShootSwordBlastBatch(float angle)
    {
        int count = Stat.projectileCount;
        for (int index = 0; index < count; index++) Wave(Prefab, Chest)?.StartMove(InFan(angle, m_HalfMaxRange, index, count), Speed);
    }
}
