/*
 * Plays one word on a single instance that is created on first use and kept. Show runs the slam
 * and the stay, OnFinish adds a last short wait, and Leave hides the word and calls back; left
 * alone, that is 0.25 + 0.5 + 0.25 = 1 s.
 */
using System.Numerics;

namespace Gildrun.Battle.Hud;

/// <summary>The word that opens a fight. It plays in real time, since the battle waits for it.</summary>
public sealed class UIFight : Component
{
    const string TemplatePath = "Prefabs/UI/InGame/UIFight";
    const float FirstScale = 3, SlamSeconds = 0.25f, StaySeconds = 0.5f, AfterSeconds = 0.25f;

    static UIFight? s_Instance;

    [Child] SceneObject m_Word = null!;
    Action? m_OnFinish;

    public static UIFight getInstance() => s_Instance != null ? s_Instance : s_Instance = Create();

    public void Show(Action? onFinish)
    {
        m_OnFinish = onFinish;
        Object.Show();
        m_Word.LocalScale = new Vector2(FirstScale);
        Tween.KillAll(Object);
        Tween.Sequence(Object).Append(m_Word.ScaleTo(1, SlamSeconds).Eased(Ease.OutBack)).Pause(StaySeconds).InRealTime().Then(OnFinish);
    }

    /// <summary>Cuts it short.</summary>
    public void OnFinish()
    {
        // Stops Show's sequence when the word is cut short, so that its end does not lead here a
        // second time.
        Tween.KillAll(Object);
        Tween.Sequence(Object).Pause(AfterSeconds).InRealTime().Then(Leave);
    }

    static UIFight Create() =>
        Template.Load(TemplatePath)?.InstantiateHidden().Get<UIFight>() ?? throw new InvalidOperationException($"{TemplatePath} is broken");

    void Leave()
    {
        var finished = m_OnFinish;
        // Cleared before the call, so that a callback which calls Show again keeps the new one it
        // sets.
        m_OnFinish = null;
        Object.Hide();
        finished?.Invoke();
    }

    [OnReset]
    static void Reset() => s_Instance = null;
}
