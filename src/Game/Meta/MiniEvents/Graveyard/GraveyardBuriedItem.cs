using Gildrun.Data;
using Gildrun.UI;
using static Gildrun.Data.CastleGraveyardItemType;

namespace Gildrun.Meta.MiniEvents;

/// <summary>The find in a grave: it peeks out dimly from behind the stone, and lies in the open once it has been dug up.</summary>
public sealed class GraveyardBuriedItem : Component
{
    const float RiseSeconds = 0.3f, HoldSeconds = 0.7f, FadeSeconds = 1;

    [Child] Image m_Buried = null!;
    [Child] Image m_Dug = null!;

    public Rect Rect => field ??= Object.GetOrAdd<Rect>();

    /// <summary>The counter to which it flies; null for what is no find.</summary>
    public static CountType? CountOf(CastleGraveyardItemType type) => type switch
    {
        TrainingMaterial1 or TrainingMaterial2 or TrainingMaterial3 => CountType.TrainingMaterial,
        Ruby1 or Ruby2 => CountType.Ruby,
        Sword => CountType.GraveyardSword,
        Pickaxe => CountType.GraveyardPickaxe,
        TNT => CountType.GraveyardTNT,
        TrainingSpecialMaterial => CountType.TrainingSpecialMaterial,
        _ => null,
    };

    public void SetBuried(CastleGraveyardItemType type)
    {
        SetEmpty();
        if (PictureOf(type) is not { } picture) return;

        m_Buried.Load(picture);
        m_Buried.SetActive(true);
    }

    public void SetEmpty()
    {
        Tween.KillAll(m_Dug.Object);
        m_Buried.SetActive(false);
        m_Dug.SetActive(false);
    }

    public void ShowRewardFadeout(CastleGraveyardItemType type)
    {
        SetEmpty();
        m_Dug.Load(PictureOf(type));
        m_Dug.SetActive(true);
        m_Dug.Opacity = 1;
        m_Dug.Object.LocalScale = new(0.4f);
        Tween.Sequence(m_Dug.Object)
            .Append(m_Dug.Object.ScaleTo(1, RiseSeconds).Eased(Ease.OutBack))
            .Pause(HoldSeconds)
            .Append(m_Dug.FadeTo(0, FadeSeconds))
            .InRealTime().Then(SetEmpty);
    }

    static string? PictureOf(CastleGraveyardItemType type) => type switch
    {
        TrainingMaterial1 => "Images/UI/training_material",
        TrainingMaterial2 => "Images/game/training_2",
        TrainingMaterial3 => "Images/game/training_3",
        Ruby1 or Ruby2 => "Images/UI/icon_ruby",
        Sword => "Images/UI/graveyard_sword",
        Pickaxe => "Images/UI/graveyard_pickaxe",
        TNT => "Images/UI/graveyard_TNT",
        TrainingSpecialMaterial => "Images/UI/training_special_material",
        _ => null,
    };
}
