using Gildrun.Core;
using Gildrun.UI;

namespace Gildrun.Meta.Shop;

/// <summary>A part of the shop over another screen, which is told when it closes.</summary>
[Requires(typeof(ShopHelper))]
public abstract class ShopPopup<T> : SingletonPopup<T> where T : ShopPopup<T>
{
    public override void Show()
    {
        base.Show();
        UpdateItem();
    }

    public override void Hide()
    {
        if (!IsShowing()) return;

        base.Hide();
        Messages.Post(GameEvent.EVENT_SHOP_CLOSE);
    }

    public void ClickClose() => RemovePopup();

    /// <summary>Draws its goods, at the opening and after each purchase.</summary>
    protected abstract void UpdateItem();

    /// <summary>Tells the event log where the purchases made here come from.</summary>
    protected void SetLocation(string location) => Object.GetOrAdd<ShopHelper>().m_Location = location;

    protected override void OnCreate() => SetLocation(typeof(T).Name);

    protected override void OnEnable() => Messages.Observe(this, GameEvent.EVENT_SHOP_UPDATE_ITEM, UpdateItem);

    protected override void OnDisable() => Messages.Remove(this);
}
