/*
 * Handles the make command: it plays a session with the given arguments, finishes the start-up and
 * then reads the player back from the game data. The report thus shows what the account holds, not
 * what was asked for.
 */
using Gildrun.Core;
using Gildrun.Data;
using Gildrun.Startup;

namespace Gildrun.DevTools;

/// <summary>Makes the account of --reach and tells what it is; with --data it stays, to be played by hand.</summary>
public sealed class MakeSwitch : Switch
{
    protected override string Usage => "make --reach WORLD [--strength SHARE]";
    protected override string Purpose => "makes a player who has come that far, to be played by hand";

    protected override Outcome Do(Arguments arguments)
    {
        // Called only for its check, before any session begins; the value itself is not used here.
        arguments.Required("reach");
        return new Session(arguments) { IsFast = true }.Play(async () =>
        {
            // Must be awaited first, as the lines below read the player and his hero.
            await StartUp.MakeReady();
            var player = DBHelper.CurrentGameData;
            var hero = DBHelper.GetCurrentHero()!.CalcStats();
            // Attack and health lose their fractions, so 79.9 shows as 79. Gear reads as
            // code:rarity:level, and a null piece shows as "::".
            return new Outcome(true, new
            {
                date = $"{MyTimeManager.Now:yyyy-MM-dd HH:mm}",
                world = UserData.GetBestWorld(),
                player.level,
                player.gold,
                player.ruby,
                atk = (int)hero.m_Dmg,
                hp = (int)hero.m_HP,
                hero_level = hero.m_Level,
                gear = DBHelper.GetListEquippedItems().Select(piece => $"{piece?.m_NameCode}:{piece?.m_Rarity}:{piece?.m_Level}").ToList(),
            });
        });
    }
}
