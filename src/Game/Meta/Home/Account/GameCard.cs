using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>One of the two games between which the player chooses.</summary>
[Requires(typeof(Image))]
public sealed class GameCard : Component
{
    [Child] Label m_Place = null!;
    [Child] Label m_Name = null!;
    [Child] Avatar m_ImgUserAvatar = null!;
    [Child] Label txtLevel = null!;
    [Child] Label txtRuby = null!;
    [Child] Label m_Gold = null!;
    [Child] Label m_Rest = null!;
    [Child] Button m_BtnKeep = null!;
    [Child] SceneObject m_Further = null!;

    int m_Level;

    /// <summary>Whether it is clearly further than the other, so that keeping it is the way on.</summary>
    public bool IsFurther
    {
        get;
        set
        {
            field = value;
            Object.GetOrAdd<Image>().Picture = Assets.Load<Picture>(value ? "Controls/row/claim" : "Controls/row/plain");
            m_Further.SetActive(value);
            m_BtnKeep.Look = value ? "go" : "calm";
            m_BtnKeep.Main = value;
        }
    }

    /// <summary>What else tells it from the other, in lines.</summary>
    public string Rest { set => m_Rest.Text = value; }

    /// <param name="gold">Null where it is not known of both.</param>
    /// <param name="rest">Its <see cref="Rest"/>.</param>
    public void Show(string? name, string? avatar, int level, long ruby, long? gold, string rest)
    {
        m_Level = level;
        m_Name.Text = Texts.PlayerName(name);
        m_ImgUserAvatar.LoadAvatar(avatar);
        txtLevel.SetNumber(level);
        txtRuby.SetNumber(ruby);
        m_Gold.SetActive(gold is not null);
        m_Gold.SetNumber(gold ?? 0);
        Rest = rest;
    }

    /// <summary>Whether the game may go. Nobody need be asked about one that is still at its very beginning.</summary>
    public async Task<bool> AskToDelete() =>
        // He has just pressed "Keep" for the other game, and would take another "Keep" for the same answer.
        m_Level < 2 || await PopupGiveUp.AskAsync(Question, Texts.Of("Settings/clear_data_yes"), keep: Texts.Of("Common/back"));

    /// <summary>All that the card shows, since both games may have the same name and level.</summary>
    string Question
    {
        get
        {
            string purse = $"{Texts.Of("Default/Ruby")}: {txtRuby.Text}";
            if (m_Gold.Object.ActiveSelf) purse += $" · {Texts.Of("Default/Gold")}: {m_Gold.Text}";
            string game = $"<b>{m_Place.Text}</b>\n{m_Name.Text} · {Texts.Of("Common/level_number", txtLevel.Text)}\n"
                + $"{purse}\n{m_Rest.Text}";
            return $"{game.TrimEnd()}\n\n{Texts.Of(IsFurther ? "Settings/further_is_deleted" : "Settings/game_is_deleted")}";
        }
    }
}
