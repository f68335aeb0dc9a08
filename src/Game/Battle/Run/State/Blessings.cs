namespace Gildrun.Battle.Run;

/// <summary>The helps that a run can be given.</summary>
public enum BlessingType { None = -1, Magnet, Bomb, Potion, Magnet_Boss, Bomb_Boss, Potion_Boss }

/// <summary>The price of a blessing, and its strength at each level.</summary>
public sealed class BlessingStat
{
    public int is_percent;
    public int price_ruby;
    public List<float> stats = [];
}
