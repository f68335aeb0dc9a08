namespace Gildrun.Data;

/// <summary>What one hero level adds and costs.</summary>
[RefreshedAs("hero_upgrade")]
public sealed class DBHeroUpgrade : ConfigRow
{
    public int level;
    public float atk;
    public float hp;
    public int price;
    public int ruby_price;
    public int material;
    public int player_level;
}
