using Gildrun.Core;
using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.Meta.ArenaEndless;

/// <summary>A button for a part of the game, which a player's level opens.</summary>
public sealed class ItemMapSection : Component
{
    const float ChosenScale = 1.2f, ScaleSeconds = 0.1f, Dimmed = 0.3f, Shut = 0.5f;

    /// <summary>Names it, its text, and the value that holds its level.</summary>
    public string name_code = "";

    public bool ignore_lock;

    [Child] SceneObject imgLock = null!;
    [Child] Image imgMap = null!;
    [Child] Label txtName = null!;
    [Child] CountBadge m_Badge = null!;

    public bool isLock { get; private set; }

    public Action<string>? OnClickSection { get; set; }

    /// <summary>The level that opens it; null when none does.</summary>
    int? UnlockLevel => DBHelper.GetConfigInt($"{name_code}_unlock_level", -1) is >= 0 and var level ? level : null;

    public void UpdateUI()
    {
        isLock = !ignore_lock && name_code != "campaign" && !(DBHelper.GetGameData()?.level >= UnlockLevel);
        imgLock.SetActive(isLock);
        SetOpacity(isLock ? Shut : 1);
        txtName.Term = $"Default/{name_code}";
    }

    public void SetSelected(string nameCode)
    {
        bool isSelected = nameCode == name_code;
        SetOpacity(isSelected ? 1 : Dimmed);
        Object.ScaleTo(isSelected ? ChosenScale : 1, ScaleSeconds).InRealTime();
    }

    public void OnClick()
    {
        if (!isLock) OnClickSection?.Invoke(name_code);
        else if (UnlockLevel is { } level && LanguageUtils.FindTerm($"Default/lock_{name_code}") is { } words)
            Toast.Show(Translation.Fill(words, [level]));
        else Toast.ShowComingSoon();
    }

    public void ShowNotice(bool isShow) => m_Badge.SetCalling(isShow);

    void SetOpacity(float opacity) => imgMap.Opacity = txtName.Opacity = opacity;
}
