using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.Rewards;

/// <summary>What the cells of gear, stones and pets share: a thing in the frame of its grade, with its level and its badges.</summary>
public abstract class SlotItem : Component
{
    /// <summary>Whether the arrow tells of an upgrade that is within reach.</summary>
    public bool showLevelUp = true;

    /// <summary>A cell that only shows has no badges.</summary>
    public bool only_for_show;

    [Child] Image imgRarity = null!;
    [Child] Image imgArt = null!;
    [Child] Image imgSign = null!;
    [Child] Image imgIconType = null!;
    [Child] Label txtLevel = null!;
    [Child] SceneObject bgSelected = null!;
    [Child] SceneObject iconS = null!;
    [Child] SceneObject iconEquip = null!;
    [Child] SceneObject iconIsEquipped = null!;
    [Child] SceneObject iconPowerUp = null!;
    [Child] SceneObject? iconNewLb = null;

    public void ShowLevel(int level) => txtLevel.Text = level >= 1 ? RewardLook.LevelText(level) : "";

    public void ShowRarity(int rarity) => imgRarity.Picture = RewardLook.GetBgRaritySprite((ItemRarity)rarity);

    public void ShowSTier(bool isShow) => iconS.SetActive(isShow);

    public void ShowCanEquip(bool isShow) => iconEquip.SetActive(isShow);

    /// <summary>The tick of what is worn or comes along, in a list that has the rest, too.</summary>
    public void ShowIsEquipped(bool isShow) => iconIsEquipped.SetActive(isShow);

    /// <summary>The word on a new thing stands in the place of its level, since the frame tells the grade at its top.</summary>
    public void ShowNewNotice(bool isShow)
    {
        iconNewLb?.SetActive(isShow);
        txtLevel.SetActive(!isShow);
    }

    public void SetSelected(bool isSelected) => bgSelected.SetActive(isSelected);

    /// <summary>The arrow of what the player can raise now.</summary>
    public void ShowPowerUp(bool isShow) => iconPowerUp.SetActive(isShow);

    /// <summary>Draws a thing without level or badges; for one that has no picture, the empty slot. Answers which it was.</summary>
    private protected bool Draw(RewardLook look, EquipmentType? emptySlot, Picture? kind = null)
    {
        bool exists = look.Icon is not null;
        imgRarity.Picture = exists ? RewardLook.GetBgRaritySprite(look.Grade) : Assets.Load<Picture>("sunk/night");
        imgArt.Picture = exists ? look.Icon : emptySlot is { } slot ? GameUtils.LoadDefaultEquipmentImage(slot) : null;
        (imgSign.Picture, imgIconType.Picture) = exists ? (look.Sign, kind) : default;
        ShowLevel(0);
        ShowSTier(false);
        ShowCanEquip(false);
        ShowIsEquipped(false);
        ShowPowerUp(false);
        ShowNewNotice(false);
        return exists;
    }

    private protected void ShowUpgrade(UpgradeEquipmentRequire need) => ShowPowerUp(showLevelUp && need.can_upgrade);
}
