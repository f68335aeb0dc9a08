using System.Numerics;
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.Pets;

/// <summary>One trait of a pet: its grade, what it does, and whether it is locked. A click asks to turn the lock.</summary>
public sealed class TraitItem : Component
{
    const string Burst = "upgrade_1";
    const float BurstSpeed = 1.3f, TurnSeconds = 0.09f;

    [Child] CardTurn m_Turn = null!;
    [Child] Image imgRank = null!;
    [Child] Image imgLock = null!;
    [Child] Label txtDesc = null!;
    [Child] SceneObject panelTrait = null!;
    [Child] SceneObject panelEmpty = null!;
    [Child] Label txtLockedStats = null!;
    [Child] Figure m_SkeletonAnimation = null!;

    Action<TraitItem>? m_OnClick;

    public int Index { get; private set; }

    /// <summary>What it holds.</summary>
    public TraitModel? Trait { get; private set; }

    public bool IsActive => Trait is not null;

    public bool IsLocked { get; private set; }

    /// <summary>Its light is running, or it turns; the next training waits until it can be read.</summary>
    public bool IsPlaying { get; private set; }

    public static string Describe(TraitModel trait) => Texts.Of($"Trait/trait_desc_{trait.type}", MathF.Round(trait.value * 100));

    public void Begin(int index, Action<TraitItem> onClick)
    {
        Index = index;
        m_OnClick = onClick;
        Rest();
    }

    public void OnClickItem() => m_OnClick?.Invoke(this);

    public void SetTrait(TraitModel trait, bool isLocked)
    {
        Trait = trait;
        IsLocked = isLocked;
        panelTrait.Show();
        panelEmpty.Hide();
        LieOn(ClaimState.Locked);
        imgRank.Load($"Images/Pet/Rank/{trait.rank}");
        imgRank.Object.LocalScale = new Vector2(trait.rank switch
        {
            ItemRank.SSS => 1.8f,
            ItemRank.SS => 1.6f,
            _ => 1,
        });
        txtDesc.Text = Describe(trait);
        imgLock.Load(isLocked ? "Images/ui/lock" : "Images/ui/unlock");
        imgLock.Opacity = isLocked ? 1 : 0.55f;
    }

    /// <param name="isShut">A higher training level opens it.</param>
    public void SetEmpty(bool isShut)
    {
        Trait = null;
        IsLocked = false;
        panelTrait.Hide();
        panelEmpty.Show();
        LieOn(isShut ? ClaimState.Taken : ClaimState.Locked);
        txtLockedStats.Icon = isShut ? Assets.Load<Picture>("Images/ui/lock") : null;
        txtLockedStats.Text = isShut
            ? Texts.Of("Trait/unlock_at_stats_level") + TraitUtils.GetUnlockLevel(Index)
            : Texts.Of("Trait/trait_empty");
    }

    /// <summary>A light runs along it, and then it turns once.</summary>
    public void PlayAnimtion()
    {
        IsPlaying = true;
        m_SkeletonAnimation.Object.Show();
        m_SkeletonAnimation.Rest();
        m_SkeletonAnimation.Play(Burst, blend: 0).AtSpeed(BurstSpeed).OnCompleted(Turn);
    }

    public void Rest()
    {
        IsPlaying = false;
        Tween.KillAll(m_Turn.Object);
        m_Turn.Angle = 0;
        m_SkeletonAnimation.Object.Hide();
    }

    protected override IEnumerable<string> Check() => m_SkeletonAnimation.Lacks(Burst);

    void LieOn(ClaimState state) => Object.GetOrAdd<Button>().Image.Picture = state.Ground();

    void Turn()
    {
        m_SkeletonAnimation.Object.Hide();
        m_Turn.TurnTo(90, TurnSeconds).Then(() =>
        {
            m_Turn.Angle = -90;
            m_Turn.TurnTo(0, TurnSeconds).Then(() => IsPlaying = false);
        });
    }
}
