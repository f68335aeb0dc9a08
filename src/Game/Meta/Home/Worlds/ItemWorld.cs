using Gildrun.Config;
using Gildrun.Core;
using Gildrun.Data;

namespace Gildrun.Meta.Home;

/// <summary>A world's island and name, and as much of its story and the player's record as its template has room for.</summary>
public sealed class ItemWorld : Component
{
    [Child] Image img = null!;
    [Child] Label txtName = null!;
    [Child] Label? txtStory = null;
    [Child] Label? txtTime = null;
    [Child] Rating? m_Stars = null;
    [Child] SceneObject? m_Title = null;
    [Child] SceneObject[] m_Record = [];

    public DBWorldConfig? m_WorldConfig { get; private set; }

    public void SetWorld(DBWorldConfig worldConfig)
    {
        m_WorldConfig = worldConfig;
        img.Picture = GameUtils.LoadImage($"Images/World/{worldConfig.name_code}");
        m_Stars?.Value = WorldUtils.GetGoals(worldConfig).Count(goal => goal.IsReached);
        txtTime?.Text = WorldUtils.FormatTime(UserData.GetWorldLevelComplete(worldConfig.index));
        txtStory?.Term = $"ChapStory/story_chap_{worldConfig.index}";
        ShowWords(true);
        UpdateText();
    }

    /// <summary>The island alone.</summary>
    public void SetWorldAnimOnly(DBWorldConfig worldConfig)
    {
        SetWorld(worldConfig);
        ShowWords(false);
    }

    public void ShowStory(bool isShow) => txtStory?.Object.SetActive(isShow);

    public void ShowLock(bool isLock) => img.Grey = isLock ? 1 : 0;

    protected override void OnEnable()
    {
        Messages.Observe(this, GameEvent.EVENT_LOCALIZE_CHANGE, UpdateText);

        // The language may have changed while the card showed its back.
        UpdateText();
    }

    protected override void OnDisable() => Messages.Remove(this);

    // Only a story world has a record.
    void ShowWords(bool isShow)
    {
        foreach (var part in m_Record) part.SetActive(isShow && m_WorldConfig?.type == "story");
        (m_Title ?? txtName.Object).SetActive(isShow);
        ShowStory(isShow);
    }

    void UpdateText()
    {
        if (m_WorldConfig is { } world) txtName.Text = WorldUtils.GetTitle(world);
    }
}
