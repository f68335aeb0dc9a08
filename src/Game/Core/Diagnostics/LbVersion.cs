namespace Gildrun.Core;

/// <summary>Has its label show the game's version.</summary>
[Requires(typeof(Label))]
public sealed class LbVersion : Component
{
    protected override void OnCreate() => Get<Label>()?.Text = $"v.{TalvaneBuildInfo.Version}";
}
