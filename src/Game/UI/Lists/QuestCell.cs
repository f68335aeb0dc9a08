/*
 * Fills one quest row from a QuestLine, whose State, worked out from progress, goal and claim,
 * decides the ground and the buttons. Show sets the plain parts, then hands the bar to
 * ShowProgress and the buttons to ShowButtons. Both buttons are set up on each call, so a cell can
 * be shown again with another line.
 */
using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Services;

namespace Gildrun.UI;

/// <summary>The row of every list of quests: words, bar and reward, and the button that its state calls for.</summary>
public class QuestCell : Component
{
    const float OneButton = 88, TwoButtons = 110;
    const float UsualWidth = 140, WidthWithPrice = 176;

    [Child] SceneObject m_Well = null!;
    [Child] Image m_Icon = null!;
    [Child] Label m_Words = null!;
    [Child] ProgressBar m_Bar = null!;
    [Child] RewardSign m_Reward = null!;
    [Child] RewardSign m_Tokens = null!;
    [Child] Rect m_Buttons = null!;
    [Child] Button m_BtnMain = null!;
    [Child] PriceButton m_BtnSale = null!;
    [Child] SceneObject m_Check = null!;

    public void Show(QuestLine line)
    {
        Object.GetOrAdd<Image>().Picture = line.State.Ground();
        m_Well.SetActive(line.Icon is not null);
        m_Icon.Picture = line.Icon is null ? null : GameUtils.LoadImage(line.Icon);
        // Must come before the new text is written: a changed text is how the cell knows that it
        // now shows another quest.
        if (m_Words.Text != line.Text) m_BtnSale.Button.OfferAnew();
        m_Words.Text = line.Text;
        m_Reward.Show(line.Rewards);
        m_Tokens.Show(line.Tokens);
        // A claimed quest has a full bar whatever its progress, and an open one stops at the goal:
        // 7 of 5 is shown as 5 of 5.
        ShowProgress(line.IsClaimed ? line.Goal : Math.Min(line.Progress, line.Goal), line.Goal);
        ShowButtons(line);
    }

    void ShowProgress(long progress, long goal)
    {
        // A goal of 0 counts as full, which also avoids dividing by it. The cast keeps the
        // fraction: 3 of 4 gives 0.75, not 0.
        m_Bar.Value = goal > 0 ? (float)progress / goal : 1;
        m_Bar.Filling = Assets.Load<Picture>(progress >= goal ? "Controls/bar/hp" : "Controls/bar/exp");
        m_Bar.Caption?.Text = AbbrevationUtils.DoneOf(progress, goal);
    }

    void ShowButtons(QuestLine line)
    {
        var sale = line.State switch { ClaimState.Locked => line.Shortcut, ClaimState.Taken => line.Again, _ => null };
        // A locked quest with a shortcut but no way to go has the sale button alone; with neither,
        // the main button stays as a grey one.
        bool hasMain = line.State == ClaimState.Ready || (line.State == ClaimState.Locked && (line.Go is not null || sale is null));
        // After the claim the check stands where the main button was, so a sale beside it needs
        // the taller box too.
        bool hasBoth = sale is not null && (hasMain || line.IsClaimed);
        m_Check.SetActive(line.IsClaimed);
        m_Buttons.Height = hasBoth ? TwoButtons : OneButton;
        bool hasPrice = sale?.Deal.Price.Kind == PriceKind.Item || (sale?.Deal.Price.Kind == PriceKind.Ad && QLAdUtils.TakesToken);
        m_Buttons.Width = hasPrice ? WidthWithPrice : UsualWidth;
        m_BtnMain.Rect.Width = m_Buttons.Width;
        m_BtnSale.Button.Rect.Width = m_Buttons.Width;
        m_BtnMain.SetActive(hasMain);
        m_BtnMain.Shape = hasBoth ? "s" : "m";
        m_BtnSale.Button.Shape = m_BtnMain.Shape;
        m_BtnSale.SetActive(sale is not null);
        m_BtnSale.OpenLook = line.IsClaimed ? "calm" : null;
        m_BtnSale.Verb = line.IsClaimed ? line.AgainVerb : line.ShortcutVerb;
        if (sale is not null) m_BtnSale.Sell(sale);

        m_BtnMain.ComesFirst = line.State == ClaimState.Ready;

        // Who claims one after the other is not thrown out of the page by a press too many.
        m_BtnMain.Matters = line.State == ClaimState.Locked && line.Go is not null;
        // Ready is asked first, so a claim wins over Go. The centre is read at the press, not when
        // the row is filled.
        if (line.State == ClaimState.Ready) SetMain("claim", "Common/claim", () => line.Claim?.Invoke(m_Buttons.CanvasCenter));
        else if (line.Go is not null) SetMain("calm", "Common/go", line.Go);
        else SetMain("off", "Common/claim", () => Toast.Show(line.Text));
    }

    void SetMain(string look, string term, Action? click)
    {
        m_BtnMain.Look = look;
        m_BtnMain.Caption?.Term = term;
        m_BtnMain.Click = click;
    }
}
