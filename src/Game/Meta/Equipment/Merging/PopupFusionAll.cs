using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.Net;
using Gildrun.UI;

namespace Gildrun.Meta.Equipment;

/// <summary>What was merged.</summary>
public enum FuseItemType { Equipment, Alchemy, Pet }

/// <summary>The show of a merge-all, before the page of what it made. That is stored, so a press may cut it short.</summary>
public sealed class PopupFusionAll : SingletonPopup<PopupFusionAll>
{
    const float StartsAfter = 0.25f, SecondsToSee = 1;

    static readonly Dictionary<FuseItemType, string> s_Clips = new()
    {
        [FuseItemType.Equipment] = "merge_all",
        [FuseItemType.Alchemy] = "merge_all_Alchemy",
        [FuseItemType.Pet] = "merge_all_Pet",
    };

    [Child] Figure animFuseAll = null!;
    [Child] Figure animFXFuse = null!;

    BaseRewardData? m_Unshown;

    public void Show(BaseRewardData? result, FuseItemType kind)
    {
        Show();
        m_Unshown = result;
        animFuseAll.Object.Hide();
        animFXFuse.Object.Hide();
        Run(IPlay(s_Clips[kind]));
    }

    public override void Hide()
    {
        base.Hide();
        ShowReward();
    }

    protected override void OnCreate() => animFuseAll.Happened += OnHappened;

    protected override IEnumerable<string> Check() =>
        [.. animFuseAll.Lacks([.. s_Clips.Values]), .. animFXFuse.Lacks("green", "blue", "purple")];

    static float Start(Figure figure, string clip)
    {
        figure.Object.Show();
        figure.Rest();
        return figure.Play(clip, blend: 0).Seconds;
    }

    IEnumerator<Wait> IPlay(string clip)
    {
        yield return Wait.RealSeconds(StartsAfter);
        yield return Wait.RealSeconds(Start(animFuseAll, clip));
        Hide();
    }

    void OnHappened(ClipPlay play, string name)
    {
        if (name == "merge_effect") ShowEffect();
        else if (name == "item_appear") ShowReward();
    }

    void ShowEffect()
    {
        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        int? best = m_Unshown?.equipments.Max(gear => (int?)gear.rarity) ?? m_Unshown?.pets.Max(pet => (int?)pet.rarity);
        Start(animFXFuse, (ItemRarity?)best switch
        {
            ItemRarity.Epic => "purple",
            ItemRarity.Rare => "blue",
            _ => "green",
        });
    }

    void ShowReward()
    {
        if (m_Unshown is not { } reward) return;

        m_Unshown = null;
        new RewardShower(reward) { SecondsToSee = SecondsToSee }.ShowReward().Forget("Showing what was merged");
    }
}
