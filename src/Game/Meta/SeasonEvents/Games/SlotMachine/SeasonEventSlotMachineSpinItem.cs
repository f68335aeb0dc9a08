using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.SeasonEvents;

/// <summary>
/// A reel of the slot machine. Its strip begins with the signs that are seen and ends with those that will be; four pictures, which
/// move down and begin again on top, show the part of it that is in the window.
/// </summary>
public sealed class SeasonEventSlotMachineSpinItem : Component
{
    const int SignsInWindow = 3;
    const float SecondsToRest = 0.05f;

    static readonly SlotMachineRewardSlotType[] s_Signs = [.. Enum.GetValues<SlotMachineRewardSlotType>()];

    /// <summary>The seconds by which it starts and stops after the first reel.</summary>
    public float animDelay;

    /// <summary>How many signs pass, and how many of them in a second.</summary>
    public int numberFakeImage = 30;

    public float spinSpeed = 15;

    /// <summary>How far it swings beyond its place.</summary>
    public float easeSpin = 0.25f;

    /// <summary>From the middle of one sign to that of the next.</summary>
    public float pitch = 128;

    [Child] Image[] m_Signs = [];

    readonly Picture?[] m_Pictures = new Picture?[s_Signs.Length];
    SlotMachineRewardSlotType[] m_Strip = [];
    Tween? m_Roll;
    int m_First;

    /// <summary>The sign on the middle line, where the reel rests or will rest.</summary>
    public SlotMachineRewardSlotType currentMainSlotType => m_Strip[^2];

    public bool isSpinning => m_Roll is { IsPlaying: true };

    /// <summary>Puts on a new strip, which ends with this sign on the middle line.</summary>
    public void SetSpinItem(SlotMachineRewardSlotType sign)
    {
        m_Strip[^SignsInWindow..].CopyTo(m_Strip, 0);
        for (int place = SignsInWindow; place < m_Strip.Length; place++) m_Strip[place] = AnySign();
        m_Strip[^2] = sign;
        Show(0, isNew: true);
    }

    /// <summary>Rolls to the end of the strip.</summary>
    /// <param name="delay">In seconds.</param>
    public Routine AnimSpin(float delay) => Run(DoAnimSpin(delay));

    /// <summary>Stands at the end of the strip at once.</summary>
    public void SkipAnim()
    {
        StopRoutines();
        m_Roll?.Kill();
        Show(numberFakeImage, isNew: true);
    }

    protected override void OnCreate()
    {
        foreach (var sign in s_Signs) m_Pictures[(int)sign] = SlotSigns.PictureOf(sign);
        Assets.PreloadArtOf(m_Pictures);
        m_Strip = new SlotMachineRewardSlotType[numberFakeImage + SignsInWindow];
        for (int place = 0; place < m_Strip.Length; place++) m_Strip[place] = AnySign();
        Show(numberFakeImage, isNew: true);
    }

    static SlotMachineRewardSlotType AnySign() => s_Signs[Dice.Range(1, s_Signs.Length)];

    IEnumerator<Wait> DoAnimSpin(float delay)
    {
        if (delay > 0) yield return Wait.RealSeconds(delay);
        m_Roll = Tween.Value(0, numberFakeImage, numberFakeImage / spinSpeed, Roll, Object).Eased(Ease.InOutBack, easeSpin).InRealTime();
        yield return Wait.For(m_Roll);
        SoundConfig.getInstance().PlaySoundReelStop();
        yield return Wait.RealSeconds(SecondsToRest);
    }

    void Roll(float passed) => Show(passed, isNew: false);

    void Show(float passed, bool isNew)
    {
        int first = (int)MathF.Floor(passed);
        for (int place = 0; place < m_Signs.Length; place++)
        {
            var sign = m_Signs[place];
            if (isNew || first != m_First) sign.Picture = m_Pictures[(int)m_Strip[Math.Clamp(first + place, 0, m_Strip.Length - 1)]];
            sign.Object.LocalPosition = new(0, (first + place - 1 - passed) * pitch);
        }
        m_First = first;
    }
}
