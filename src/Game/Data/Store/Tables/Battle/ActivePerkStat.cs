namespace Gildrun.Data.Store.Tables.Battle;

/// <summary>The numbers of one level of an active skill.</summary>
public sealed class ActivePerkStat
{
    public float dmgRatio;
    public float knockback;
    public float duration;
    public float size;
    public float speed;
    public float cooldown;
    public int projectileCount;
    public int pierceCount;
    public float hpRatio;
    public float range;

    public ActivePerkStat Clone() => (ActivePerkStat)MemberwiseClone();
}
