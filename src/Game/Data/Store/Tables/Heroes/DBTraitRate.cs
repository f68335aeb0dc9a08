namespace Gildrun.Data.Store.Tables.Heroes;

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
