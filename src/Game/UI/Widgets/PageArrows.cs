namespace Gildrun.UI;

/// <summary>The two arrows beside pages that are leafed through, each of which goes at the end of its way.</summary>
public static class PageArrows
{
    /// <summary>Whoever has gone to the end by keys stands on the other arrow, and not on whatever is nearest.</summary>
    public static void Show(Button back, Button on, int page, int pages)
    {
        var marked = Focus.Selected;
        back.SetActive(page > 0);
        on.SetActive(page < pages - 1);
        if (marked == on && !on.IsLive) Focus.Selected = back;
        else if (marked == back && !back.IsLive) Focus.Selected = on;
    }
}
