/*
 * Asks one question about a purchase and hands the player's answer to the caller as a task. Ask
 * opens the popup, ties a new answer to it, fills the page and then moves it away from the pointer
 * if needed. The buttons end in Finish, which removes the popup and gives the payment. Derived
 * popups extend Fill and may add further ways to pay.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Meta.Shop;
using Gildrun.UI;

namespace Gildrun.Meta.Home;

/// <summary>Shows what is bought and what it costs, and answers once. It neither looks at the balance nor spends anything.</summary>
public abstract class ConfirmPopup<T> : SingletonPopup<T> where T : ConfirmPopup<T>
{
    const float PreviewSize = 220, MostZoom = 3, Clearance = 16;

    [Child] Rect m_Page = null!;
    [Child] SceneObject m_Preview = null!;
    [Child] Image bg = null!;
    [Child] Rect objectHolder = null!;
    [Child] Label Title = null!;
    [Child] Label txtRuby = null!;
    [Child] Label txtQuantity = null!;
    [Child] Label txtMsg = null!;
    [Child] Button BtnRuby = null!;

    Answer<Payment>? m_Answer;

    public void ClickContinueWithRuby() => Finish(new Payment(confirmRuby: true, confirmAd: false));

    public void Close() => Finish(default);

    /// <summary>While one question is open, another is declined.</summary>
    private protected static Task<Payment> Ask(SceneObject? item, ConfirmItemData data)
    {
        // Declines at once, and leaves m_Answer to the question that is open.
        if (IsOpen) return Task.FromResult<Payment>(default);

        var popup = Open();
        var answer = popup.m_Answer = new Answer<Payment>(popup, fallback: default);
        popup.Fill(item, data);
        // Comes after Fill, since it needs the costs and the final layout.
        popup.StepAside();
        return answer.Task;
    }

    private protected virtual void Fill(SceneObject? item, ConfirmItemData data)
    {
        var price = data.deal.Price;
        Title.Term = price.Item switch
        {
            RewardType.ruby => "ConfirmRubyItem/confirm_ruby_title",
            RewardType.revive => "ConfirmRubyItem/confirm_revive_title",
            _ => "ConfirmRubyItem/confirm_coins_title",
        };
        // The cost also marks this button as a paying one for StepAside.
        BtnRuby.Costs = price.Toll;
        txtRuby.Icon = RewardLook.Of(price.ToReward()).Icon;
        txtRuby.SetNumber(price.Amount);
        txtQuantity.Object.SetActive(data.quantity >= 1);
        txtQuantity.Text = string.Create(LanguageUtils.Numbers, $"×{data.quantity:N0}");
        m_Preview.SetActive(item != null);
        // Without an item the words are the only description, so they are shown even if keepsText
        // is false.
        bool hasText = item == null || data.keepsText;
        txtMsg.Object.SetActive(hasText);
        if (item != null) Preview(item, data.bgColor);
        if (hasText) txtMsg.Text = data.text != "" ? data.text : Texts.Of($"ConfirmRubyItem/{data.text_code}", data.quantity);
    }

    /// <summary>The caller goes on inside the answer, so the popup leaves first.</summary>
    private protected void Finish(Payment payment)
    {
        RemovePopup();
        m_Answer?.Give(payment);
    }

    // Who still presses where he asked for it shall not agree: then the page lies lower, with its words under the pointer.
    void StepAside()
    {
        if (Controls.Device != InputDevice.Mouse) return;

        // The page has just been filled; the places of its buttons must be up to date before they
        // are compared with the pointer.
        Layouts.Rebuild();
        var paying = Object.GetAllInChildren<Button>().FindAll(button => !button.Costs.IsNone);
        if (!paying.Exists(button => button.Rect.Contains(Controls.Pointer))) return;

        // Puts the top of the highest paying button 16 below the pointer: with the top at 300 and
        // the pointer at 280, the page goes down by 36 and the top ends at 264.
        m_Page.Y -= paying.Max(button => button.Rect.CanvasArea.Max.Y) + Clearance - Controls.Pointer.Y;
    }

    void Preview(SceneObject item, string? light)
    {
        bg.Color = ShopLook.LightOf(light) ?? MyUtils.ParseColor(light);
        var copy = item.Copy(objectHolder.Object);
        copy.Show();
        // The copy is a picture, so the focus must not land on its controls.
        foreach (var control in copy.GetAllInChildren<Pressable>()) control.Focusable = false;
        if (copy.Get<Rect>() is { } rect)
        {
            rect.Anchor = Anchor.Center;
            rect.Size = item.GetOrAdd<Rect>().Size;
            // Fits the longer side to 220 but enlarges at most three times: 440 gives 0.5, 110
            // gives 2, and 50 gives 3 instead of 4.4. The limit also keeps a size of zero from
            // dividing by zero.
            copy.LocalScale = new Vector2(PreviewSize / MathF.Max(PreviewSize / MostZoom, MathF.Max(rect.Width, rect.Height)));
        }
        copy.LocalPosition = Vector2.Zero;
        // The copy is told the chest type of the item, to show the same chest.
        if (item.GetInChildren<ChestAnimation>() is { } chest) copy.GetInChildren<ChestAnimation>()?.ShowAnim(chest.m_ChestType);
    }
}
