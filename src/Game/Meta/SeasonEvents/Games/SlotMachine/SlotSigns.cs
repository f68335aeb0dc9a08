/*
 * Maps the slot machine's signs to their pictures, for the reels, the reroll question and the pay
 * table; a sign without a case of its own, such as Random, gives null, so callers must allow for
 * that.
 */
using Gildrun.Config;
using Gildrun.Data;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>The pictures of the slot machine's signs.</summary>
static class SlotSigns
{
    /// <summary>
    /// Acorn and Seashell use this prefix, and the picture's name needn't match the sign: Seashell
    /// loads event_token_tide.
    /// </summary>
    const string Tokens = "Images/SeasonEvent/EventTokenIc/event_token_";

    /// <summary>Null for a sign that can be any.</summary>
    public static Picture? PictureOf(SlotMachineRewardSlotType sign) => sign switch
    {
        SlotMachineRewardSlotType.Acorn => GameUtils.LoadImage($"{Tokens}acorn"),
        SlotMachineRewardSlotType.Clover => GameUtils.LoadImage("Images/game/clover"),
        SlotMachineRewardSlotType.Seashell => GameUtils.LoadImage($"{Tokens}tide"),
        SlotMachineRewardSlotType.Snowflakes => GameUtils.LoadImage("Images/game/snow"),
        SlotMachineRewardSlotType.Bell => GameUtils.LoadImage("Images/game/bell"),
        SlotMachineRewardSlotType.Envelope => GameUtils.LoadImage("Images/game/envelope"),
        SlotMachineRewardSlotType.Jackpot => GameUtils.LoadImage("Images/game/seven"),
        _ => null,
    };
}
