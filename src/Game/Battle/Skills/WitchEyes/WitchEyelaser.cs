/*
 * Drives the eye with one endless routine: IShoot looks for a foe, IBurn charges and sweeps the
 * beam, and ICoolDown waits. At each stage it tells the skill, which has no timing of its own for
 * the shots. The drawn beam and the box that hurts are separate things, kept together by Aim.
 */
using Gildrun.Battle.Enemies;
using Gildrun.Core;

namespace Gildrun.Battle.Skills;

/// <summary>The witch's eye: it waits for a foe near her, burns toward it, sweeps as far as her skill allows, and rests.</summary>
public sealed class WitchEyelaser : PerkDroneController
{
    const string IdleClip = "idle";
    const string StartClip = "skill_laze_start";
    const string LoopClip = "skill_laze_loop";
    const string EndClip = "skill_laze_end";
    const string AimBone = "Aim_Target";
    const int BeamTrack = 1;
    const float Sight = 6;
    const float AimReach = 5;
    const float LooksAgainAfter = 1;
    const float ChargeSeconds = 0.5f;

    // How long the beam stays after the level's time.
    const float StraightLingers = 0.033f;
    const float SweepLingers = 0.5f;

    [Child] PetDmgBox m_PetDmgBox = null!;

    /// <summary>
    /// Any clip on the beam's track counts, the closing one included, so the eye does not turn with
    /// the hero while the beam is still fading.
    /// </summary>
    public bool m_IsShooting => m_SkeletonAnim.Current(BeamTrack).Exists;

    protected override bool TurnsWithHero => !m_IsShooting;

    WitchcraftLaserSkill Witch => (WitchcraftLaserSkill)Skill;

    protected override IEnumerator<Wait> IShoot()
    {
        m_PetDmgBox.Object.Hide();
        m_PetDmgBox.SetSkill(m_Hero, m_AttackAttribute.dmgRatio, m_AttackAttribute.knockback);
        m_PetDmgBox.m_PerkType = Skill.perkName;
        ResetAnim();
        while (true)
        {
            Witch.SetSkillEmptyState();
            // Sight is measured from the hero, but the angle below from the eye. It is taken once,
            // before the charge, so the beam does not follow a foe who moves.
            if (Foes.Nearest(m_Hero, m_Hero.Position, Sight) is not { } target)
            {
                yield return Wait.Seconds(LooksAgainAfter);
                continue;
            }
            yield return Wait.For(IBurn((Foes.MiddleOf(target) - Position).Angle()));
            yield return Wait.For(ICoolDown());
        }
    }

    protected override IEnumerable<string> Check() => m_SkeletonAnim.Lacks(IdleClip, StartClip, LoopClip, EndClip);

    IEnumerator<Wait> IBurn(float angle)
    {
        Witch.SetIsUsingSkill();
        SoundConfig.getInstance().PlaySoundEyeLaser();
        m_SkeletonAnim.FacesLeft = Maths.Direction(angle).X < 0;
        Aim(angle);
        m_SkeletonAnim.Play(StartClip, track: BeamTrack);
        m_SkeletonAnim.Queue(LoopClip, loop: true, track: BeamTrack);
        // The damage box is still hidden here, so the charge hurts nobody.
        yield return Wait.Seconds(ChargeSeconds);

        float sweep = Dice.Chance(0.5f) ? Witch.Sweep : -Witch.Sweep;
        float seconds = m_AttackAttribute.duration;
        float lingers = sweep == 0 ? StraightLingers : SweepLingers;
        m_PetDmgBox.Object.Show();
        for (float time = 0; time < seconds + lingers; time += Clock.Delta)
        {
            // From an angle of 30 with a sweep of 90 over 2 seconds, the beam is at 75 after one
            // second and at 120 after two.
            Aim(angle + sweep * Maths.InverseLerp(0, seconds, time));
            yield return Wait.NextFrame;
        }
        m_PetDmgBox.Object.Hide();
        // The routine does not wait for this clip, so the cooldown already runs while it plays.
        m_SkeletonAnim.Play(EndClip, track: BeamTrack).OnCompleted(ResetAnim);
    }

    IEnumerator<Wait> ICoolDown()
    {
        // This must come before the cooldown is read. A cooldown of zero skips the loop, and the
        // button gets no update.
        Witch.EnterCooldown();
        float whole = Witch.CurrentCooldown;
        for (float left = whole; left > 0; left -= Clock.Delta)
        {
            Witch.m_OnUpdateCooldownForSkillBtn?.Invoke(left, whole);
            yield return Wait.NextFrame;
        }
    }

    /// <summary>
    /// Bone and box must take the same angle, or the beam would hurt where it is not seen.
    /// </summary>
    void Aim(float angle)
    {
        m_SkeletonAnim.PlaceBone(AimBone, Position + Maths.Direction(angle) * AimReach);
        m_PetDmgBox.Object.Rotation = angle;
    }

    void ResetAnim()
    {
        m_SkeletonAnim.Rest();
        m_SkeletonAnim.Play(IdleClip, loop: true);
    }
}
