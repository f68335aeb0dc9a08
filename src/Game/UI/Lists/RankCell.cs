using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.UI;

/// <summary>One player or clan of a ranking; the player's own is gold.</summary>
[Requires(typeof(Button))]
public class RankCell : Component
{
    [Child] EndlessRankNumItem m_Rank = null!;
    [Child] Avatar m_Avatar = null!;
    [Child] Image m_Emblem = null!;
    [Child] Label m_Name = null!;
    [Child] Label m_Detail = null!;
    [Child] RewardSign m_Reward = null!;
    [Child] Label m_Score = null!;

    /// <summary>A row with more on it adds that from <see cref="RankEntry.Source"/>.</summary>
    public virtual void Show(RankEntry entry, Picture? scoreIcon)
    {
        var button = Object.GetOrAdd<Button>();
        button.Image.Picture = Assets.Load<Picture>(entry.IsOwn ? "Controls/row/claim" : "Controls/row/plain");
        button.Click = entry.Open;
        button.Animated = entry.Open is not null;
        m_Rank.SetRank(entry.Rank);
        m_Emblem.Picture = entry.Emblem is null ? null : GameUtils.LoadImage(entry.Emblem);
        m_Avatar.SetActive(entry.Emblem is null);
        if (entry.Emblem is null) m_Avatar.LoadAvatar(entry.Avatar);
        m_Name.Text = Texts.PlayerName(entry.Name);
        m_Detail.SetActive(entry.Detail is not null);
        m_Detail.Text = entry.Detail ?? "";
        m_Reward.Show(entry.Rewards);
        m_Score.Icon = scoreIcon;
        m_Score.Text = AbbrevationUtils.AbbreviateNumber(entry.Score);
    }
}

/// <summary>What a <see cref="RankCell"/> shows.</summary>
/// <param name="Rank">Below 1 is not ranked.</param>
public sealed record RankEntry(int Rank, string Name, long Score)
{
    /// <summary>The address of a player's picture.</summary>
    public string? Avatar { get; init; }

    /// <summary>A picture of the game's in its place.</summary>
    public string? Emblem { get; init; }

    /// <summary>A line below the name: power, level, time.</summary>
    public string? Detail { get; init; }

    public OfferData? Rewards { get; init; }

    public bool IsOwn { get; init; }

    /// <summary>What a tap does.</summary>
    public Action? Open { get; init; }

    /// <summary>The server's record, for a row of one's own.</summary>
    public object? Source { get; init; }

    /// <summary>The own row of a player who is not ranked.</summary>
    public static RankEntry Unranked =>
        new(0, DBHelper.GetPlayer()?.username ?? "", 0) { Avatar = DBHelper.GetPlayer()?.avatar, IsOwn = true };

    /// <summary>For a rank that the server sends as text.</summary>
    public RankEntry(string? rank, string name, long score) : this(int.TryParse(rank, out int number) ? number : 0, name, score) { }
}
