/*
 * Reads and changes the material and element counts in the player's game data, where a missing key
 * counts as 0. Every write here passes through AsCount, which keeps the stored number between 0
 * and int.MaxValue.
 */
using Gildrun.Data;

namespace Gildrun.Core;

// The player's materials and elements. None of these saves.
public static partial class MyUtils
{
    public static int GetMaterial(DBGameData gameData, string key) => gameData.data.material.GetValueOrDefault(key);

    /// <summary>
    /// A negative amount takes away and stops at 0: 5 held and -8 added leaves 0, with no sign of
    /// the shortfall. The sum is made in long so that it cannot wrap before it is clamped.
    /// </summary>
    public static void AddMaterial(DBGameData gameData, string key, int amount) =>
        gameData.data.material[key] = AsCount((long)GetMaterial(gameData, key) + amount);

    public static int GetElement(DBGameData gameData, int element) => gameData.data.element.GetValueOrDefault(ElementKey(element));

    public static void AddElement(DBGameData gameData, int element, int amount) =>
        SetElement(gameData, element, AsCount((long)GetElement(gameData, element) + amount));

    public static void SetElement(DBGameData gameData, int element, int amount) =>
        gameData.data.element[ElementKey(element)] = AsCount(amount);

    public static bool IsDailyEventMode(GameMode mode) => mode is GameMode.BossRaid or GameMode.GoldRush;

    /// <summary>
    /// Reading and writing must build the same key, such as "element_3" for 3; another format would
    /// leave counts already stored unfound.
    /// </summary>
    static string ElementKey(int element) => $"element_{element}";

    static int AsCount(long amount) => (int)Math.Clamp(amount, 0, int.MaxValue);
}
