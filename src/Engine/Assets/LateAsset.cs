namespace Gildrun.Engine;

/// <summary>
/// Hands a component the asset that it asked for last. One that arrives after another was asked for,
/// or after the component was destroyed or pooled, is dropped: cells are used again.
/// </summary>
public sealed class LateAsset<T>(Component owner, Action<T?> apply) where T : class
{
    int m_Wish;

    public void Want(string? path) => Want(Assets.LoadAsync<T>(path));

    /// <summary>For an asset that comes from elsewhere, such as a download.</summary>
    public void Want(Task<T?> arrival) => ApplyWhenThere(arrival, ++m_Wish, owner.Object.Life).Forget();

    /// <summary>Drops whatever is still on its way.</summary>
    public void Cancel() => m_Wish++;

    async Task ApplyWhenThere(Task<T?> arrival, int wish, int life)
    {
        var asset = await arrival;
        if (wish == m_Wish && !owner.IsDestroyed && owner.Object.Lives(life)) apply(asset);
    }
}
