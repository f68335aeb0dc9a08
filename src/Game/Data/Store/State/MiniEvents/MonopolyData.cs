namespace Gildrun.Data;

/// <summary>The player's dice and place on the dice board.</summary>
public sealed class MonopolyData
{
    public bool first_time_show_offer;
    public int mini_event_monopoly_token;
    public int current_slot;
    public int current_cumulative_spins;
    public int mini_event_monopoly_elective_dice;

    public void SetMonopolyCurrentSlot(int slot) => current_slot = slot;

    public void SetMonopolyCumulativeSpins(int spins) => current_cumulative_spins = spins;

    public int GetMonopolyTokens() => mini_event_monopoly_token;

    public void SetMonopolyTokens(int tokens) => mini_event_monopoly_token = Math.Max(0, tokens);

    public int GetMonopolyElectiveDice() => mini_event_monopoly_elective_dice;

    public void SetMonopolyElectiveDice(int dices) => mini_event_monopoly_elective_dice = Math.Max(0, dices);
}
