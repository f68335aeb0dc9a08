namespace Gildrun.Meta.Home;

/// <summary>Asks before rubies are spent, many coins of another kind, or a winged heart.</summary>
public sealed class PopupConfirmRuby : ConfirmPopup<PopupConfirmRuby>
{
    /// <summary>Whether the player agreed. A copy of <paramref name="item"/> shows what they get.</summary>
    public static async Task<bool> ShowAsync(SceneObject? item, ConfirmItemData data) => (await Ask(item, data)).confirmRuby;
}
