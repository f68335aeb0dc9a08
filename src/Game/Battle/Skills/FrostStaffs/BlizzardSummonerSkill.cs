namespace Gildrun.Battle.Skills;

/// <summary>The evolved frost staff: every so many volleys, one scatters freezing icicles over the whole view.</summary>
public sealed class BlizzardSummonerSkill : FrostStaffSkill
{
    /// <summary>The volley of this number is the blizzard.</summary>
    public int ultimateNum = 5;

    public int ultimateNumShot = 10;

    int attackCount;

    protected override int Shots => IsUltimate ? ultimateNumShot : base.Shots;

    bool IsUltimate => attackCount >= ultimateNum - 1;

    public override void ActivateSkill()
    {
        base.ActivateSkill();
        attackCount = 0;
    }

    protected override void LoadConfig()
    {
        base.LoadConfig();
        ultimateNum = TunedCount("circularSlash", ultimateNum);
        ultimateNumShot = TunedCount("circularSlash", ultimateNumShot);
    }

    protected override IEnumerator<Wait> IVolley()
    {
        yield return Wait.For(base.IVolley());
        attackCount = IsUltimate ? 0 : attackCount + 1;
    }

    protected override void Fire(int index)
    {
        if (IsUltimate) SpawnFrostBlast(index == 0 ? FirstSpot() : FarSpot(), freezes: true);
        else base.Fire(index);
    }
}
