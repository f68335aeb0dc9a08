namespace Gildrun.UI;

/// <summary>
/// The rows of a page on which something costs an ad or more. They keep their places while it is open, whatever is claimed, bought and sold
/// out: else the player would meet something else where he has just seen what he goes for.
/// </summary>
/// <param name="read">Chooses the rows and their order.</param>
public sealed class SteadyRows<T>(Func<IEnumerable<T>> read)
{
    List<T> m_Rows = [];

    public List<T> All => m_Rows.Count > 0 ? m_Rows : m_Rows = [.. read()];

    /// <summary>Has them read anew: when the page opens. Whoever comes back to it finds the rows that he left.</summary>
    public void Renew(List<T>? left = null) => m_Rows = left ?? [];
}
