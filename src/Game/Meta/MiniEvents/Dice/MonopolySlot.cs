using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Rules;
using Gildrun.UI;

namespace Gildrun.Meta.MiniEvents;

/// <summary>One slot of the dice board: its prize, or its kind. A press tells what it does.</summary>
public sealed class MonopolySlot : Component
{
    [Child] Label txtSlotName = null!;
    [Child] Image imgSlotImage = null!;
    [Child] RewardSign itemReward = null!;

    MonopolyPlace m_Place = new(MonopolySlotType.None, []);

    public void SetSlot(MonopolyPlace place)
    {
        m_Place = place;
        bool isPrize = place.Type is MonopolySlotType.None or MonopolySlotType.Reward;
        SetSlotBackground(place.Type);
        imgSlotImage.SetActive(!isPrize);
        txtSlotName.SetActive(!isPrize);
        if (!isPrize) ShowKind(place.Type);
        itemReward.Show(isPrize ? place.Rewards : null);
    }

    public void OnClickSlot()
    {
        var prizes = ItemRewardDataConfig.ConvertListRewardConfigToOfferData(m_Place.Rewards);
        if (m_Place.Type == MonopolySlotType.Jackpot) PopupTooltipItemReward.getInstance().ShowInfo(prizes, Object);
        else PopupTooltip.getInstance().ShowInfo(WordsFor(prizes), Object);
    }

    string WordsFor(OfferData prizes) => m_Place.Type is MonopolySlotType.Start or MonopolySlotType.Special or MonopolySlotType.Lucky
        ? Texts.Of($"MiniEvent/desc_monopoly_slot_{m_Place.Type}")
        : prizes.GetListItemRewardData() is [var prize, ..] ? RewardInfos.Of(prize) : "";

    void SetSlotBackground(MonopolySlotType type) => Object.GetOrAdd<Image>().Load(type switch
    {
        MonopolySlotType.Start => "Controls/tile/uncommon",
        MonopolySlotType.Special => "Controls/tile/rare",
        MonopolySlotType.Lucky => "Controls/tile/epic",
        MonopolySlotType.Jackpot => "Controls/tile/legendary",
        _ => "Controls/row/plain",
    });

    void ShowKind(MonopolySlotType type)
    {
        txtSlotName.Term = $"MiniEvent/{type}";
        imgSlotImage.Load(type switch
        {
            MonopolySlotType.Start => "Images/game/start",
            MonopolySlotType.Special => "Images/game/step",
            MonopolySlotType.Lucky => "Images/game/clover",
            _ => "Images/Chest/ChestGold",
        });
    }
}
