using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Rewards;
using Gildrun.UI;
using static Gildrun.Data.ItemRarity;

namespace Gildrun.Meta.Equipment;

/// <summary>The show of what one merge has made, in the light of its grade. Its template is MergeShow.</summary>
public abstract class MergeResult<T> : SingletonPopup<T> where T : MergeResult<T>
{
    const float HintAfter = 1;

    [Child] Button Ground = null!;
    [Child] Figure m_AnimFuse = null!;
    [Child] Image m_Ribbon = null!;
    [Child] Label m_LbRarity = null!;
    [Child] Label m_LbName = null!;
    [Child] Label m_NewSkill = null!;
    [Child] SceneObject m_NewSkillBox = null!;
    [Child] SceneObject m_LbTapToContinue = null!;

    /// <param name="newPerk">The words of what this grade has opened, if anything.</param>
    /// <param name="offer">What the player can do with it at once. Enter does that, and a press anywhere else still closes.</param>
    protected void Present(string nameTerm, ItemRarity grade, string? newPerk, Button? offer = null)
    {
        Show();
        m_LbName.Term = nameTerm;
        m_Ribbon.Picture = RewardLook.GetTitleBgByRarity(grade);
        m_LbRarity.Text = Texts.Of($"ItemRarity/{grade}").ToUpperInvariant();
        m_NewSkillBox.SetActive(newPerk is not null);
        m_NewSkill.Text = newPerk ?? "";

        string burst = BurstOf(grade);
        m_AnimFuse.Rest();
        m_AnimFuse.Play(burst, blend: 0);
        m_AnimFuse.Queue($"{burst.Split('_')[0]}_idle", loop: true);
        SoundConfig.getInstance().PlaySoundUpgradeEquipment();
        m_LbTapToContinue.Hide();
        if (offer is not null) Ground.Main = false;
        (offer?.Object ?? m_LbTapToContinue).Grow(HintAfter);
    }

    protected override IEnumerable<string> Check() => m_AnimFuse.Lacks([.. Enum.GetValues<ItemRarity>().Select(BurstOf).Distinct()]);

    static string BurstOf(ItemRarity grade) => grade switch
    {
        Rare => "blue",
        Epic => "purple",
        Epic_1 => "purple_1",
        Epic_2 => "purple_2",
        Legendary => "orange",
        Legendary_1 => "orange_1",
        Legendary_2 or Legendary_3 => "orange_2",
        >= Mythical => "red",
        _ => "green",
    };
}
