namespace Gildrun.Engine;

/// <summary>The part of a parent that an anchor stands for.</summary>
static class AnchorShares
{
    public static Area Shares(this Anchor anchor)
    {
        var (left, right) = anchor switch
        {
            Anchor.Left or Anchor.TopLeft or Anchor.BottomLeft or Anchor.FillLeft => (0, 0),
            Anchor.Right or Anchor.TopRight or Anchor.BottomRight or Anchor.FillRight => (1, 1),
            Anchor.Fill or Anchor.FillAcross or Anchor.FillTop or Anchor.FillBottom => (0, 1),
            _ => (0.5f, 0.5f),
        };
        var (bottom, top) = anchor switch
        {
            Anchor.Bottom or Anchor.BottomLeft or Anchor.BottomRight or Anchor.FillBottom => (0, 0),
            Anchor.Top or Anchor.TopLeft or Anchor.TopRight or Anchor.FillTop => (1, 1),
            Anchor.Fill or Anchor.FillDown or Anchor.FillLeft or Anchor.FillRight => (0, 1),
            _ => (0.5f, 0.5f),
        };
        return new Area(new Vector2(left, bottom), new Vector2(right, top));
    }
}
