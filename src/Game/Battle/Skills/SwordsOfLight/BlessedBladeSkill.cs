namespace Gildrun.Battle.Skills;

/// <summary>The evolved sword of light: every fan comes twice, and the second one ahead follows the hero's way anew.</summary>
public sealed class BlessedBladeSkill : SwordOfLightSkill
{
    const int Twice = 2;
    const float FourDirSteps = 0.05f;

    protected override void SlashWave() => FollowUp(Twice, m_Spacing, _ => ShootAhead());

    protected override void BigSlash()
    {
        Run(IShine(Twice));
        FollowUp(Twice, m_Spacing, _ => FollowUp(Diagonals, FourDirSteps, ShootDiagonal));
    }
}
