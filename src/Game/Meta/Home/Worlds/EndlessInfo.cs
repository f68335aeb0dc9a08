using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>Has its label name the tower's floor that the player has reached.</summary>
[Requires(typeof(Label))]
public sealed class EndlessInfo : Component
{
    public void SetUp() => Get<Label>()?.Text = $"{Texts.Of("Default/floor")} {UserData.GetEndlessLevel()}";

    protected override void OnEnable() => SetUp();
}
