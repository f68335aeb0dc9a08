namespace Gildrun.Battle.Run;

/// <summary>The price of a blessing, and its strength at each level.</summary>
public sealed class BlessingStat
{
    public int is_percent;
    public int price_ruby;
    public List<float> stats = [];
}
