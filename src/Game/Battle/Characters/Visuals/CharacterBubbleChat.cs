using System.Numerics;
using Gildrun.Battle.Run;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Battle.Characters;

/// <summary>A speech bubble over the hero's head, for any words or for a hint with the picture of a drop.</summary>
public sealed class CharacterBubbleChat : Component
{
    const string TemplatePath = "Prefabs/Gameplay/Characters/Heroes/Common/HeroBubble";
    const float Margin = 8, SecondsToRead = 2;

    static readonly string[] s_Hints =
    [
        "Tutorial_EXP", "Tutorial_Bomb", "Tutorial_Manget", "Tutorial_Potion", "Tutorial_Fence", "Tutorial_Reach", "Tutorial_Pet",
        "Tutorial_Charge", "Tutorial_Box",
    ];

    [Child] Label m_BubbleText = null!;

    /// <summary>In the order of <see cref="TutorialItem"/>.</summary>
    [Child] SceneObject[] m_ItemImages = [];

    SceneObject? m_Speaker;
    TutorialItem? m_Hint;
    float m_ReadAt, m_Height;

    Group Whole => field ??= Object.GetOrAdd<Group>();

    /// <summary>A new bubble that keeps over a place in the world.</summary>
    /// <param name="height">How high above it, in the speaker's own measure: words must not hide who says them.</param>
    public static CharacterBubbleChat? Over(SceneObject speaker, float height = 0)
    {
        var bubble = Template.Load(TemplatePath)?.Instantiate().GetInChildren<CharacterBubbleChat>();
        bubble?.m_Speaker = speaker;
        bubble?.m_Height = height;
        return bubble;
    }

    public static string GetTutorialItem(TutorialItem item) =>
        Enum.IsDefined(item) ? LanguageUtils.GetLocalizeShort(s_Hints[(int)item], LanguageCategory.Tutorial) : "";

    public void ShowChatBubble(string txt, float timeLife) => Say(txt, null, timeLife);

    public void ShowChatBubble(TutorialItem item, float timeLife) => Say(GetTutorialItem(item), item, timeLife);

    /// <summary>A hint that has been followed leaves soon, but not unread, and not when other words have come since.</summary>
    public void EndHint(TutorialItem item, float seconds)
    {
        if (m_Hint == item && Object.ActiveSelf) HideAfter(MathF.Max(seconds, m_ReadAt - Clock.Time));
    }

    protected override void OnLateFrame()
    {
        MakeWay(GameDataManager.getInstance().IsKeptClear);
        if (m_Speaker is { IsDestroyed: true }) Object.Root.Destroy();
        else if (m_Speaker?.ToWorldPoint(new Vector2(0, m_Height)) is { } place && Camera.Main is { } camera)
            PlaceAt(Canvas.FromPixels(camera.WorldToScreen(place)));
    }

    // Words that were read already do not come back after a boss's entrance: they would seem to tell of something new.
    void MakeWay(bool isKeptClear)
    {
        bool wasRead = isKeptClear && Whole.Opacity > 0 && Clock.Time > m_ReadAt;
        Whole.Opacity = isKeptClear ? 0 : 1;
        if (wasRead) Object.Hide();
    }

    // At the edge of the view it rather leaves its speaker than loses its words.
    void PlaceAt(Vector2 point)
    {
        var area = Object.GetOrAdd<Rect>().Area;
        var half = Canvas.ViewSize.X / 2 - Margin;
        Position = point with { X = MathF.Max(-half - area.Min.X, MathF.Min(point.X, half - area.Max.X)) };
    }

    void Say(string words, TutorialItem? item, float seconds)
    {
        m_Hint = item;
        m_ReadAt = seconds > 0 ? Clock.Time + SecondsToRead : float.MaxValue;
        m_BubbleText.Text = words;
        for (int i = 0; i < m_ItemImages.Length; i++) m_ItemImages[i].SetActive(i == (int?)item);
        this.Show();
        Layouts.Rebuild();
        HideAfter(seconds);
    }

    // Without a time it stays.
    void HideAfter(float seconds)
    {
        CancelCalls();
        if (seconds > 0) After(nameof(Object.Hide), seconds, Object.Hide);
    }
}
