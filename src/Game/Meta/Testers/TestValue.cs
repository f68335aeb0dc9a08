using Gildrun.Data;

namespace Gildrun.Meta.Testers;

/// <summary>One number of the save that testers can set. Without a way to get it, it is the title of a group.</summary>
sealed record TestValue(string Caption, Func<long>? Get = null, Action<DBGameData, int>? Set = null)
{
    /// <summary>It feeds the player's segment, which is worked out anew.</summary>
    public bool Segments { get; init; }

    /// <summary>The number is added to what there is.</summary>
    public bool Adds { get; init; }
}

/// <summary>A row of the editor: a caption, the number, and the button that sets it.</summary>
public sealed class TestValueRow : Component
{
    [Child] Label m_Title = null!;
    [Child] SceneObject m_Line = null!;
    [Child] Label m_Caption = null!;
    [Child] TextField m_Value = null!;
    [Child] Button m_BtnSet = null!;

    protected override void OnCreate() => m_Value.Submitted += _ => m_BtnSet.Click?.Invoke();

    internal void Show(TestValue value, Action<TestValue, int> set)
    {
        bool isTitle = value.Get is null;
        m_Title.SetActive(isTitle);
        m_Line.SetActive(!isTitle);
        m_Title.Text = m_Caption.Text = value.Caption;
        m_Value.Text = isTitle ? "" : $"{value.Get!()}";
        m_BtnSet.Caption?.Term = value.Adds ? "Tester/add" : "Tester/set";

        // What is no number does nothing.
        m_BtnSet.Click = () =>
        {
            if (int.TryParse(m_Value.Text, out int number)) set(value, number);
        };
    }
}
