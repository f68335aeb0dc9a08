namespace Gildrun.UI;

/// <summary>A ranking with the player's own row below it, which also says that it is loading, is empty or could not be had.</summary>
public class RankingList : Component
{
    [Child] RecyclingList m_Rows = null!;
    [Child] RankCell m_Own = null!;
    [Child] SceneObject m_Spinner = null!;
    [Child] Label m_Notice = null!;
    [Child] Button m_BtnRetry = null!;

    int m_Turn;

    /// <summary>The sign before every score.</summary>
    public Picture? ScoreIcon { get; set; }

    /// <summary>The term for a ranking with nobody in it.</summary>
    public string Empty { get; set; } = "Common/rankings_empty";

    /// <summary>Waits for a ranking; null is a failure, which offers another try. Only the answer to the last call is shown.</summary>
    public void Load(Func<Task<Ranking?>> fetch) => Fetch(fetch).Forget("Loading a ranking");

    public void Show(Ranking ranking)
    {
        Clear(ranking.Rows.Count == 0 ? Empty : null);
        m_Rows.SetItems(ranking.Rows, (RankCell row, RankEntry entry) => row.Show(entry, ScoreIcon));
        m_Rows.ScrollTo(0);
        if (ranking.Own is null) return;

        m_Own.Object.Show();
        m_Own.Show(ranking.Own with { IsOwn = true, Open = null }, ScoreIcon);
    }

    async Task Fetch(Func<Task<Ranking?>> fetch)
    {
        Clear(notice: null);
        m_Spinner.Show();
        int turn = m_Turn;
        var ranking = await fetch();
        if (IsDestroyed || turn != m_Turn) return;

        if (ranking is not null) Show(ranking);
        else ShowFailure(() => Load(fetch));
    }

    void ShowFailure(Action retry)
    {
        Clear("Common/try_again_later");
        m_BtnRetry.Show();
        m_BtnRetry.Click = retry;
    }

    void Clear(string? notice)
    {
        m_Turn++;
        m_Rows.SetItems(0, (_, _) => { });
        m_Own.Hide();
        m_Spinner.Hide();
        m_BtnRetry.Hide();
        m_Notice.SetActive(notice is not null);
        m_Notice.Term = notice;
    }
}

/// <summary>The rows of a ranking, best first, and the player's own; without that the list takes its room.</summary>
public sealed record Ranking(IReadOnlyList<RankEntry> Rows, RankEntry? Own = null);
