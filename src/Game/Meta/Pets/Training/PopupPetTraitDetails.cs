using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>The chances of each grade of trait, at one training level and at the next.</summary>
public sealed class PopupPetTraitDetails : SingletonPopup<PopupPetTraitDetails>
{
    [Child] SceneObject lvHolder = null!;
    [Child] Label txtCurLv = null!;
    [Child] Label txtNextLv = null!;
    [Child] Layout listDetails = null!;

    public void Show(int level)
    {
        Show();
        var now = TraitUtils.GetTraitSummonRate(Math.Max(1, level))?.GetRates();
        var next = TraitUtils.GetTraitSummonRate(Math.Max(1, level) + 1)?.GetRates();
        lvHolder.SetActive(next is not null);
        txtCurLv.Text = $"{Texts.Of("Trait/cur_lv")} {level}";
        txtNextLv.Text = $"{Texts.Of("Trait/next_lv")} {level + 1}";
        listDetails.SetItems(Enum.GetValues<ItemRank>(), (TraitLevelDetails row, ItemRank rank) =>
            row.Show(rank, now?[(int)rank], next?[(int)rank]));
    }
}

/// <summary>The chances of one grade.</summary>
public sealed class TraitLevelDetails : Component
{
    [Child] Image imgRank = null!;
    [Child] Label txtCurLv = null!;
    [Child] Label txtNextLv = null!;
    [Child] SceneObject levelHolder = null!;
    [Child] SceneObject maxLv = null!;

    /// <param name="next">Null at the top level.</param>
    public void Show(ItemRank rank, float? now, float? next)
    {
        imgRank.Load($"Images/Pet/Rank/{rank}");
        txtCurLv.Text = Percent(now);
        txtNextLv.Text = Percent(next);
        levelHolder.SetActive(next is not null);
        maxLv.SetActive(next is null);
    }

    static string Percent(float? rate) => rate is { } value ? $"{value.ToString(LanguageUtils.Numbers)}%" : "";
}
