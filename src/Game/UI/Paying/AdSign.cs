using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>The small sign on something that costs an ad: that of the skip token, where one would pay for it.</summary>
[Requires(typeof(Image))]
public sealed class AdSign : Component
{
    protected override void OnEnable()
    {
        Messages.Observe(this, NotificationKey.OnRewardedVideoStateChange, UpdateUI);
        Messages.Observe(this, GameEvent.UPDATE_MONEY, UpdateUI);
        UpdateUI();
    }

    protected override void OnDisable() => Messages.Remove(this);

    void UpdateUI() => Object.GetOrAdd<Image>().Picture = PriceButton.AdIcon;
}
