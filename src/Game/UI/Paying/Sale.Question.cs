using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Meta.Home;

namespace Gildrun.UI;

// The question before a high price.
public sealed partial class Sale
{
    /// <summary>From so many rubies on, a purchase asks.</summary>
    public const int RubiesToAsk = 100;

    /// <summary>The same for coins that only one shop takes, which are earned slowly: a chest's key is below it, a piece of gear above.</summary>
    public const int CoinsToAsk = 500;

    /// <summary>For a page that is itself the question, and shows what is bought and what it costs.</summary>
    public static readonly Func<Deal, Task<bool>> HasAsked = _ => Task.FromResult(true);

    /// <summary>How many are bought, for that question, where the player chooses it.</summary>
    public Func<int>? Amount { get; init; }

    /// <summary>Stands in that question above the name, or in place of the page's.</summary>
    public SceneObject? Preview { get; set; }

    /// <summary>That question comes at any price, because something is lost besides.</summary>
    public bool AlwaysAsks { get; init; }

    /// <summary>
    /// A question that must be answered with yes before the rule runs. It takes the place of the one before a high price, unless it answers null.
    /// </summary>
    public Func<Deal, Task<bool>?>? Confirm { get; init; }

    /// <summary>
    /// Whether the player agrees to pay. Only a high price is asked about, and whoever lacks it hears of that from the rule.
    /// </summary>
    /// <param name="name">What he gets, in plain words.</param>
    public static Task<bool> Ask(Deal deal, string name) =>
        IsDear(deal.Price) && deal.Missing == 0
            ? PopupConfirmRuby.ShowAsync(null, new ConfirmItemData { deal = deal, text = name })
            : Task.FromResult(true);

    Task<bool> Ask(Deal deal, SceneObject page) => AlwaysAsks || IsDear(deal.Price)
        ? PopupConfirmRuby.ShowAsync(Preview, new ConfirmItemData { deal = deal, text = WordsOn(page), keepsText = Name != "" })
        : Task.FromResult(true);

    string WordsOn(SceneObject page)
    {
        if (Name == "") return page.FindBelow("Title")?.Get<Label>()?.Text ?? "";

        string name = Texts.OrPlain(Name);
        return Amount is null ? name : string.Create(LanguageUtils.Numbers, $"{name} ×{Amount():N0}");
    }

    static bool IsDear(Price price) => price.Kind == PriceKind.Item && price.Item switch
    {
        RewardType.ruby => price.Amount >= RubiesToAsk,
        RewardType.season_event_coin or RewardType.arena_token or RewardType.clan_token => price.Amount >= CoinsToAsk,
        _ => false,
    };
}
