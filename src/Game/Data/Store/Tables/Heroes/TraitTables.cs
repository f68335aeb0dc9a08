namespace Gildrun.Data;

/// <summary>A trait that training can give a pet.</summary>
[RefreshedAs("trait")]
public sealed class DBTrait : ConfigRow
{
    public string namecode = "";

    /// <summary>A name of <see cref="TraitStats"/>.</summary>
    public string trait_type = "";

    public int rank;
    public float value;
}

/// <summary>The stat that a pet's trait raises.</summary>
public enum TraitStats
{
    ATK,
    HP,
    CritChance,
    CritDmg,
    CD,
    SkillDmg,
}

/// <summary>The training level of a pet on which so much material was spent, both bounds included.</summary>
[RefreshedAs("trait_level")]
public sealed class DBTraitLevel : ConfigRow
{
    public int level;
    public int start_range;
    public int end_range;
}

/// <summary>The price of a training, by the number of locked traits.</summary>
[RefreshedAs("trait_price")]
public sealed class DBTraitPrice : ConfigRow
{
    public int level;
    public int lock1;
    public int lock2;
    public int lock3;
    public int lock4;
    public int lock5;
}

/// <summary>The chance of each trait grade at one training level, in per cent.</summary>
[RefreshedAs("trait_rate")]
public sealed class DBTraitRate : ConfigRow
{
    public int level;
    public float f_grade;
    public float e_grade;
    public float d_grade;
    public float c_grade;
    public float b_grade;
    public float a_grade;
    public float s_grade;
    public float ss_grade;
    public float sss_grade;

    /// <summary>The nine chances, from F to SSS.</summary>
    public float[] GetRates() => [f_grade, e_grade, d_grade, c_grade, b_grade, a_grade, s_grade, ss_grade, sss_grade];
}
