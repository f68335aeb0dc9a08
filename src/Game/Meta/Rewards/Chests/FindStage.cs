/*
 * Stages a single reward: Present fills the cell, then starts the separate tweens for its rise,
 * its words, its stat and the burst behind it. The same stage is used again for find after find,
 * so Rise and Burst first kill what the last find left running and put back its starting values.
 * The motion runs in real time. The cell decides the grade, which in turn picks ribbon, size and
 * wording.
 */
using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Equipment;
using Gildrun.UI;

namespace Gildrun.Meta.Rewards;

/// <summary>One reward in the limelight: large, under the ribbon of its grade, with its name and what it is good for.</summary>
public sealed class FindStage : Component
{
    const float SmallestShare = 0.3f, RiseSeconds = 0.35f, WordsAfter = 0.15f, BurstFade = 0.3f;

    // By tier: the ribbon, and how large the find is shown.
    static readonly Dictionary<ItemRarity, (string Ribbon, float Scale)> s_Tiers = new()
    {
        [ItemRarity.Common] = ("off", 2.1f),
        [ItemRarity.UnCommon] = ("go", 2.2f),
        [ItemRarity.Rare] = ("calm", 2.35f),
        [ItemRarity.Epic] = ("special", 2.5f),
        [ItemRarity.Legendary] = ("claim", 2.5f),
        [ItemRarity.Mythical] = ("leave", 2.5f),
        [ItemRarity.Exalted] = ("claim", 2.5f),
    };

    [Child] ItemReward m_Find = null!;
    [Child] Figure animChestOpenEffect = null!;
    [Child] Image m_Ribbon = null!;
    [Child] Label txtRarity = null!;
    [Child] Label txtInfo = null!;
    [Child] SceneObject m_Stat = null!;
    [Child] Label txtStat = null!;

    public ItemReward Cell => m_Find;

    /// <summary>The clip of the burst behind a find, for the grades that chests give above Common.</summary>
    public static string? BurstOf(ItemRewardData find) => (ItemRarity)find.rarity switch
    {
        ItemRarity.UnCommon => "UnCommon",
        ItemRarity.Rare => "Rare",
        ItemRarity.Epic => find.special > 0 ? "Epic_S" : "Epic",
        _ => null,
    };

    /// <param name="rise">How far below its place the find sets out.</param>
    public void Present(ItemRewardData find, float rise)
    {
        Object.Show();
        m_Find.SetData(find);
        // Comes after SetData, which stops a running count and writes the text that CountUp needs;
        // a cell without a shown amount stays as it is.
        m_Find.CountUp();
        var grade = m_Find.Grade;
        // A tier missing from the table gets Common's ribbon and its scale of 2.1.
        var (ribbon, scale) = s_Tiers.GetValueOrDefault(Rarities.Tier(grade), s_Tiers[ItemRarity.Common]);
        Rise(scale, rise);

        // Other types get the "calm" ribbon and a general heading, though their size still follows
        // the grade.
        bool isGraded = find.type is RewardType.equipment or RewardType.alchemy_stone or RewardType.pet or RewardType.hero;
        m_Ribbon.Picture = Assets.Load<Picture>($"ribbon/{(isGraded ? ribbon : "calm")}");
        txtRarity.Text = isGraded ? Texts.Of($"ItemRarity/{grade}").ToUpperInvariant() : Texts.Of("Common/you_got");
        txtInfo.Text = find.GetFullName();
        m_Ribbon.Object.Grow(WordsAfter);
        txtInfo.Object.Grow(WordsAfter);
        ShowStat(find);
        Burst(BurstOf(find));
    }

    protected override IEnumerable<string> Check() => animChestOpenEffect.Lacks("UnCommon", "Rare", "Epic", "Epic_S");

    void Rise(float scale, float rise)
    {
        var cell = m_Find.Object;
        Tween.KillAll(cell);
        // With a scale of 2.5 the find starts at 0.75 and grows to full size while it moves up.
        cell.LocalScale = new Vector2(scale * SmallestShare);
        cell.LocalPosition = new Vector2(0, -rise);
        cell.ScaleTo(scale, RiseSeconds).Eased(Ease.OutBack).InRealTime();
        cell.MoveLocalTo(Vector2.Zero, RiseSeconds).Eased(Ease.OutBack).InRealTime();
    }

    void Burst(string? clip)
    {
        var burst = animChestOpenEffect;
        // A fade still waiting from the previous find would otherwise dim this one's burst
        // halfway.
        Tween.KillAll(burst.Object);
        burst.Object.SetActive(clip is not null);
        if (clip is null) return;

        burst.Rest();
        burst.Color = Color.White;
        // The fade ends together with the clip: one of 1.5 seconds starts to fade at 1.2. It
        // leaves the figure transparent, which is why the colour is set anew for each burst.
        burst.FadeTo(0, BurstFade).Delayed(burst.Play(clip, blend: 0).Seconds - BurstFade).InRealTime();
    }

    void ShowStat(ItemRewardData find)
    {
        m_Stat.Hide();
        if (find.type != RewardType.equipment) return;
        // The reward holds only code, grade and level, so a sample piece is built from them to
        // read its main stat. Without one the line stays hidden.
        if (DBHelper.GetFakeEquipment(find.e_name_code, find.rarity, find.level) is not { } gear) return;

        txtStat.Icon = Assets.Find<Picture>($"UI/icon_{gear.main_stat}");
        txtStat.Text = $"+{GearCard.MainStatOf(gear)} {Texts.Of(gear.main_stat)}";
        m_Stat.Grow(2 * WordsAfter);
    }
}
