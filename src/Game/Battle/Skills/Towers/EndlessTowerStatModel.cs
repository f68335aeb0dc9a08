namespace Gildrun.Battle.Skills;

/// <summary>How the endless mode's tower shoots.</summary>
public sealed class EndlessTowerStatModel
{
    public float atk;

    /// <summary>Shots a second.</summary>
    public float atk_speed = 0.2f;
    public float crit_rate = 0.2f, crit_dmg = 1;
    public float bullet_size = 1, bullet_dmg_ratio = 1, bullet_speed = 5;
    public float detect_range = 5;

    public EndlessTowerStatModel Clone() => (EndlessTowerStatModel)MemberwiseClone();
}
