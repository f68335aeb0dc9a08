namespace Gildrun.UI;

/// <summary>A row of stars that the player may set by a click. Stars that only show a count are a <see cref="Rating"/>.</summary>
public sealed class Star : Component
{
    public int max_star = 5;
    public bool userCanChange = true;
    public Picture? star_active;
    public Picture? star_inactive;

    bool[]? m_Values;

    /// <summary>Told how many stars the player has set.</summary>
    public event Action<int>? Changed;

    public IReadOnlyList<bool> values => m_Values ?? [];

    public int GetNumActive() => values.Count(isSet => isSet);

    public void ChangeStar(int count) => ChangeStar(FirstOf(max_star, count));

    public void ChangeStar(bool[] pattern)
    {
        m_Values = pattern;

        // The stars are used again, so that the one under the keys' frame keeps it.
        Object.GetOrAdd<Row>().SetItems([.. Enumerable.Range(0, pattern.Length)], (Button star, int position) =>
        {
            star.Object.Name = $"Star_{position + 1}";
            star.Object.GetOrAdd<Image>().Picture = pattern[position] ? star_active : star_inactive;
            star.Click = () => ClickStar(position);
            star.ComesFirst = position == pattern.Length - 1;
        });
    }

    public void ClickStar(int position)
    {
        if (!userCanChange) return;

        ChangeStar(FirstOf(values.Count, position + 1));
        Changed?.Invoke(GetNumActive());
    }

    protected override void OnStart()
    {
        if (m_Values is null) ChangeStar(0);
    }

    static bool[] FirstOf(int length, int count) => [.. Enumerable.Range(0, length).Select(position => position < count)];
}
