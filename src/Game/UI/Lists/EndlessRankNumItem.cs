using Gildrun.Config;

namespace Gildrun.UI;

/// <summary>The badge of a rank in every ranking: a medal for the first three, and a plate for other ranks and for ranges.</summary>
public sealed class EndlessRankNumItem : Component
{
    const int Medals = 3;

    [Child] Image m_Medal = null!;
    [Child] SceneObject topOther = null!;
    [Child] Label m_TextRank = null!;

    /// <param name="rank">Below 1 is not ranked.</param>
    public void SetRank(int rank)
    {
        if (rank < 1) SetEmptyRank();
        else Show($"{rank}", rank <= Medals ? GameUtils.LoadImage($"Rank/top{rank}") : null);
    }

    public void SetEmptyRank() => Show("-");

    public void SetInfiniteRank() => Show("∞");

    public void SetDualRank(int from, int to, bool isInfinite)
    {
        if (from == to) SetRank(from);
        else Show(isInfinite ? $"{from}-∞" : $"{from}-{to}");
    }

    void Show(string text, Picture? medal = null)
    {
        m_Medal.Picture = medal;
        topOther.SetActive(medal is null);
        m_TextRank.Text = text;
    }
}
