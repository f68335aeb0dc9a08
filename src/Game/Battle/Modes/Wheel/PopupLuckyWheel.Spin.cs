/*
 * Plays the spin as a chain of routines and keeps the gold that counts up with it.
 * PreCalculateResult must run first, once m_Result is set, since it fixes the number of fast steps
 * and the prize. OnClickBtnSpin then starts ISpin, which runs a fast phase, one slow lap and a
 * search for each cell in m_ResultCells, while m_Cursor carries the light's place from one to the
 * next. Both the end of ISpin and the skip button lead to FinalizeResult, which sets the final
 * gold, marks the won cells and starts showing the rows.
 */
using Gildrun.UI;

namespace Gildrun.Battle.Modes;

// From the spin button to the results: a fast run, a slow round, and the search for each result.
public sealed partial class PopupLuckyWheel
{
    const int FewestFastSteps = 32, MostFastSteps = 47, GoldPerResult = 50;
    const int SweepStart = 10, Sweeps = 4;
    const float SweepStep = 0.05f, WindUp = 0.5f, FastStep = 0.04f, SlowStep = 0.075f, LastRest = 0.3f;
    const float BeforeResults = 0.5f, RowsApart = 0.1f, ButtonSeconds = 0.5f;
    const float ChestRattle = 7, RattleSeconds = 0.12f;

    [Child] Label m_GoldText = null!;
    [Child] SceneObject m_LbWithAd = null!;
    [Child] SceneObject m_Chest = null!;
    [Child] Particles m_CoinParticle = null!;

    Routine? m_Spin;
    int m_Cursor, m_FastSteps, m_GoldPerStep;

    // The prize is the fixed part, and the gold of each phase that was watched to its end.
    int m_FixedGold, m_BankedGold;

    public int CurrentGold
    {
        get;
        private set => m_GoldText.SetNumber(field = value);
    }

    public void OnClickBtnSpin()
    {
        m_ButtonSpin.Hide();
        m_Spin = Run(ISpin());
    }

    /// <summary>Skips what is left of the spin.</summary>
    public void OnClickBtn()
    {
        // The routine is stopped first, so that its own last line does not call FinalizeResult
        // again and start a second ShowingResult.
        m_Spin?.Stop();
        FinalizeResult();
    }

    void PreCalculateResult(int wanted)
    {
        m_GoldPerStep = wanted;
        m_FastSteps = Dice.Range(FewestFastSteps, MostFastSteps + 1);
        // Pays for each step of the fast phase and the slow lap, plus 50 a result. With wanted 5,
        // 40 fast steps, a ring of 20 cells and 5 results it is 5 * 60 + 250 = 550; watching both
        // phases banks 200 and 100 more, so the whole show pays 850.
        m_FixedGold = m_GoldPerStep * (m_FastSteps + m_LuckyWheelItems.Length) + GoldPerResult * m_Result.Count;
        // One before the first cell, so that the first Step lands on cell 0.
        m_Cursor = -1;
        m_BankedGold = 0;
        CurrentGold = 0;
        CalmChest();
    }

    IEnumerator<Wait> ISpin()
    {
        if (m_IsGoldWheel) yield return Wait.For(PrepareFiveSpin());

        m_ButtonSkip.Object.Grow();
        m_Chest.Rotation = -ChestRattle;
        m_Chest.RotateTo(ChestRattle, RattleSeconds).Eased(Ease.InOutSine).Looped(swing: true).InRealTime();
        m_CoinParticle.Restart();
        Sounds.PlaySoundLuckyWheelOpen();
        yield return Wait.RealSeconds(WindUp);

        // Two to four results give as many lights, spread over the ring; one result or the full
        // five give a single light.
        int cursors = m_Result.Count < WheelDraw.MostResults ? m_Result.Count : 1;
        yield return Wait.For(IPhase(m_FastSteps, FastStep, cursors));
        yield return Wait.For(IPhase(m_LuckyWheelItems.Length, SlowStep, cursors: 1));
        foreach (int cell in m_ResultCells) yield return Wait.For(IDecide(cell));

        yield return Wait.RealSeconds(LastRest);
        FinalizeResult();
    }

    // Light runs around both sides of the ring and is wiped away again, twice.
    IEnumerator<Wait> PrepareFiveSpin()
    {
        for (int sweep = 0; sweep < Sweeps; sweep++)
        {
            for (int step = 0; step <= m_LuckyWheelItems.Length / 2; step++)
            {
                GetBlockItem(SweepStart + step).SelectSlot(sweep % 2 == 0);
                GetBlockItem(SweepStart - step).SelectSlot(sweep % 2 == 0);
                Sounds.PlaySoundLuckyWheelIdle();
                yield return Wait.RealSeconds(SweepStep);
            }
        }
    }

    IEnumerator<Wait> IPhase(int steps, float seconds, int cursors)
    {
        for (int step = 0; step < steps; step++)
        {
            Step(cursors);
            yield return Wait.RealSeconds(seconds);
        }
        // A skip in the middle of a phase never gets here, so that phase adds nothing to the
        // prize. Banking also lifts the cap in CountGold by what has been counted so far.
        m_BankedGold = CurrentGold;
        UnhighlightAll();
    }

    IEnumerator<Wait> IDecide(int cell)
    {
        // Steps before it compares, so a light that already stands on the cell goes round a full
        // lap.
        do
        {
            Step(cursors: 1);
            yield return Wait.RealSeconds(SlowStep);
        }
        while (m_Cursor != cell);

        yield return Wait.RealSeconds(SlowStep);
        Decide(cell);
        Sounds.PlaySoundStarFX();
        CountGold(GoldPerResult);
    }

    void Step(int cursors)
    {
        m_Cursor = (m_Cursor + 1) % m_LuckyWheelItems.Length;
        for (int i = 0; i < cursors; i++)
        {
            int cell = m_Cursor + i * (m_LuckyWheelItems.Length / cursors);
            // For cell 0 this asks for -1, which GetBlockItem wraps to the last cell.
            GetBlockItem(cell - 1).SelectSlot(false);
            GetBlockItem(cell).SelectSlot(true);
        }
        Sounds.PlaySoundLuckyWheelIdle();
        CountGold(m_GoldPerStep);
    }

    // A long search must not count past the prize, which would then shrink before the player's eyes.
    void CountGold(int gold) => CurrentGold = Math.Min(CurrentGold + gold, m_BankedGold + m_FixedGold);

    void FinalizeResult()
    {
        CurrentGold = m_BankedGold + m_FixedGold;
        m_ButtonSkip.Hide();
        CalmChest();
        UnhighlightAll();
        // Cells that the search has already marked return early from DecideSlot, so after a skip
        // only the remaining ones light up and punch.
        m_ResultCells.ForEach(Decide);
        Sounds.PlaySoundLuckyWheelPick();
        Run(ShowingResult());
    }

    IEnumerator<Wait> ShowingResult()
    {
        yield return Wait.RealSeconds(BeforeResults);
        m_Ring.Hide();
        m_ResultBG.Show();
        Sounds.PlaySoundLuckyWheelCollect();
        foreach (var (index, row) in m_LuckyWheelResults.Index())
        {
            row.Object.SetActive(index < m_Result.Count);
            if (index >= m_Result.Count) continue;

            row.SetPerk(m_Result[index], isFree: index == 0, isAlone: m_Result.Count == 1);
            row.Object.Grow(index * RowsApart);
        }
        m_LbWithAd.SetActive(m_Result.Count > 1);

        // It comes where he has just pressed, and gives up what the ad would bring.
        m_BtnContinue.Matters = m_Result.Count > 1;
        m_BtnContinue.Caption?.Term = m_BtnContinue.Matters ? "Ingame/lucky_wheel_take_first" : "Common/claim";
        m_BtnContinue.Object.Grow(RowsApart, ButtonSeconds);
        // Waits one row's delay beyond the last row: with 3 results the rows start at 0, 0.1 and
        // 0.2 seconds and this button at 0.3.
        if (m_Result.Count > 1) m_ButtonAdSpin.Object.Grow(m_Result.Count * RowsApart, ButtonSeconds);
    }

    void Decide(int cell) => GetBlockItem(cell).DecideSlot(isFree: cell == m_ResultCells[0]);

    void CalmChest()
    {
        Tween.KillAll(m_Chest);
        m_Chest.Rotation = 0;
        m_CoinParticle.Stop();
    }

    void UnhighlightAll()
    {
        foreach (var cell in m_LuckyWheelItems) cell.SelectSlot(false);
    }

    LuckyWheelItem GetBlockItem(int index) => m_LuckyWheelItems[(index + m_LuckyWheelItems.Length) % m_LuckyWheelItems.Length];
}
