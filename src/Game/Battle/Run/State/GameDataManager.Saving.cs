using System.Numerics;
using Gildrun.Battle.Characters;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Run;

// Keeping an interrupted run, and taking it up again. What is kept stands in SavedRun.
public sealed partial class GameDataManager
{
    /// <summary>This run goes on from a saved one.</summary>
    public bool IS_PLAY_SAVED_MISSION;

    /// <summary>A saved run has been read since the last reset.</summary>
    public bool isContinueGame;

    // What the scene needs to put a saved run back on the field.
    public int m_TimePlayed;
    public float m_HPRatio;
    public Vector2 m_SavedPos;
    public List<ItemDropCache> m_DropCache = [];
    public bool m_OwesStartPerk;

    /// <summary>Interrupted, it can be taken up at the next start.</summary>
    public bool IsResumable => m_CurWorld != 0 && !HasFullPerks && Rules.IsResumable;

    /// <summary>Not a mere test: the saved run, if there is one, is read into the manager.</summary>
    public static bool IsSavedMission() => getInstance().LoadSavedMission();

    /// <summary>A run that was killed before its first round is begun anew, as it was launched.</summary>
    public void LoadMission() => IS_PLAY_SAVED_MISSION = !SavedRun.IsStart(GamePlayerPrefs.GetCurMissionStats()) && LoadSavedMission();

    public void ClearMissionData() => GamePlayerPrefs.SaveCurMissionStats("");

    /// <summary>To be called as soon as a run has been paid for, and until its rounds save it.</summary>
    public void SaveStart()
    {
        m_Hero_UID = GamePlayerPrefs.GetCurHeroID();
        m_RunID = "";
        GamePlayerPrefs.SaveCurMissionStats(IsResumable ? SavedRun.WriteStart(this) : "");
    }

    /// <summary>Saves the run. One that cannot be resumed, or that has nobody left to fight on, removes the saved run instead.</summary>
    public void SaveMission(bool isClearData, int timePlayed) =>
        Log.Guard("Saving the run", () => GamePlayerPrefs.SaveCurMissionStats(isClearData ? "" : Record(timePlayed)));

    /// <summary>The same in the middle of a fight: it does not wait for the disk.</summary>
    public void SaveMissionInPassing(int timePlayed) => Log.Guard("Saving the run", () =>
    {
        if (!IsResumable) return;
        Preferences.SetString(GamePlayerPrefs.PREF_CUR_MISSION_STATS, Record(timePlayed));
        Preferences.FlushSoon();
    });

    public void SaveMissionWithResumeTime()
    {
        if (SavedRun.WithResumeCount(GamePlayerPrefs.GetCurMissionStats(), m_CountResume) is { } record)
            GamePlayerPrefs.SaveCurMissionStats(record);
    }

    /// <summary>False without a saved run; a damaged one changes nothing, and one that was paid is dropped.</summary>
    public bool LoadSavedMission()
    {
        if (SavedRun.HasId(GamePlayerPrefs.GetCurMissionStats(), UserData.GetDataString(UserData.LAST_PAID_RUN))) ClearMissionData();
        if (!SavedRun.Read(GamePlayerPrefs.GetCurMissionStats(), this)) return false;

        isMaxLevel = m_Level >= m_MaxIngameLevel;
        m_CoinCollected = m_GameReward.gold;
        _EventItemCollected = m_GameReward.season_event_token;
        santaRubyDropped = m_GameReward.ruby;
        santaEquipmentDropped = m_GameReward.equipments.Count;
        if (OwnsMagnetBlessing) m_Blessings[BlessingType.Magnet] = FullMagnetBlessing;
        return isContinueGame = true;
    }

    string Record(int timePlayed)
    {
        if (!IsResumable || InGameManager.Hero is not { } hero || (HealthOf(hero) <= 0 && Heroes.All(one => HealthOf(one) <= 0))) return "";
        TakeStock(hero, timePlayed);
        return SavedRun.Write(this);
    }

    void TakeStock(HeroController hero, int timePlayed)
    {
        BankMissionTime();
        m_TimePlayed = timePlayed;
        m_HPRatio = HealthOf(hero);
        m_SavedPos = hero.Object.Position;
        m_DefendTargetHPRatio = InGameManager.Battle?.DefenseHPRatio ?? 0;
        m_OwesStartPerk = Unclaimed().Contains(PopupPerkType.PerkStart);
        m_DropCache.Clear();
        foreach (var drop in InGameManager.Battle?.m_ListItemDrops ?? [])
            m_DropCache.Add(new(drop.m_ItemDropType, drop.m_ItemNumType, drop.Position));

        // A chest that was picked up but not yet claimed lies at his feet again.
        m_DropCache.AddRange(UnclaimedChests().Select(chest => new ItemDropCache(chest, 0, m_SavedPos)));
        if (!IsEndless) return;

        m_LastUsedHero = hero.m_HeroData.m_NameCode;
        m_ListCacheHPRatio = [.. Heroes.Select(HealthOf)];
    }

    static float HealthOf(HeroController hero) => MathF.Max(0, hero.GetHeroHPRatio());
}
