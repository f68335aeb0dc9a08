/*
 * Redraws both rows from the run's current perk lists whenever Refresh is called; it does not
 * follow later changes by itself.
 */
using Gildrun.Battle.Run;
using Gildrun.Data;

namespace Gildrun.Battle.Modes;

/// <summary>The hero's perks: the active ones above, the passive ones below.</summary>
public sealed class HeldPerks : Component
{
    [Child] PerkImage[] m_Active = [];
    [Child] PerkImage[] m_Passive = [];

    public void Refresh()
    {
        var run = GameDataManager.getInstance();
        Fill(m_Active, run.m_ListPerks, run.LaterPlaces(isActive: true));
        Fill(m_Passive, run.m_ListPassivePerks, run.LaterPlaces(isActive: false));

        void Fill(PerkImage[] places, List<PerkModel> perks, List<int> chapters)
        {
            for (int i = 0; i < places.Length; i++)
            {
                places[i].Object.SetActive(i < run.m_PerkLimit);
                places[i].SetPerk(perks.ElementAtOrDefault(i));
                // Chapters belong to the last places: with 6 places and 2 chapters, place 4 takes
                // the first. Earlier places get a negative index, which yields 0 and so no lock.
                places[i].ShowLock(chapters.ElementAtOrDefault(i - (places.Length - chapters.Count)));
            }
        }
    }
}
