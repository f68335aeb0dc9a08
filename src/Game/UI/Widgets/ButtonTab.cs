using Gildrun.Config;
using Gildrun.Core;

namespace Gildrun.UI;

/// <summary>One tab of a <see cref="ButtonTabHolder"/>, with its page, its badge and its lock; the toggle shows its two looks.</summary>
[Requires(typeof(Toggle))]
public sealed class ButtonTab : Component
{
    internal const int ByPlace = -1;

    [Child] SceneObject? m_Key = null;

    /// <summary>Without one, its number is its place among the tabs.</summary>
    public int tabId = ByPlace;

    /// <summary>Shown while this tab is chosen.</summary>
    public SceneObject? Page { get; set; }

    /// <summary>Why it cannot be chosen; null while it can.</summary>
    public string? LockReason { get; private set; }

    public CountBadge Badge =>
        Object.GetInChildren<CountBadge>(includeHidden: true) ?? throw new InvalidOperationException($"{Object} has no badge");

    internal Toggle Toggle => Object.GetOrAdd<Toggle>();

    List<Label> Captions =>
        Object.GetAllInChildren<Label>(includeHidden: true)
            .FindAll(label => label.Object.GetInParent<CountBadge>() is null && label.Get<KeyName>() is null);

    public void SetValue(string text, int id)
    {
        tabId = id;
        Captions.ForEach(caption => caption.Text = text);
    }

    public void SetIcon(string name, string path) => Captions.ForEach(caption => caption.Icon = GameUtils.LoadImage(name, path));

    /// <summary>With a reason it is locked, and a click tells that reason; null opens it.</summary>
    public void SetLock(string? reason)
    {
        LockReason = reason;
        Object.GetOrAdd<SoundButton>().IsLocked = reason is not null;
        Object.Find("Off")?.Get<Image>()?.Picture = Assets.Load<Picture>(reason is null ? "Controls/tab/off" : "Controls/tab/locked");
        Object.Find("Lock")?.SetActive(reason is not null);
        UpdateKeys();
    }

    protected override void OnCreate() => Toggle.Chosen += () => Object.GetInParent<ButtonTabHolder>()?.OnClickTab(this);

    protected override void OnEnable() => UpdateKeys();

    protected override void OnDisable() => UpdateKeys();

    // Only who goes by keys or pad is told which one leads to the next tab.
    protected override void OnFrame() => m_Key?.SetActive(Focus.IsShown && Toggle.Keys.Length > 0);

    void UpdateKeys()
    {
        if (Object.GetInParent<ButtonTabHolder>() is { IsLive: true } holder) holder.UpdateKeys();
    }
}
