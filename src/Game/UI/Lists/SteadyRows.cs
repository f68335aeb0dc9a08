namespace Gildrun.UI;

/// <summary>
/// The rows of a page on which something costs an ad or more. They keep their places while it is open, whatever is bought and sold out:
/// else the next thing would come up under the finger that has just paid.
/// </summary>
/// <param name="read">Chooses the rows and their order.</param>
public sealed class SteadyRows<T>(Func<IEnumerable<T>> read)
{
    List<T> m_Rows = [];

    public List<T> All => m_Rows.Count > 0 ? m_Rows : m_Rows = [.. read()];

    /// <summary>Has them read anew: when the page opens, and after a claim that was free, so that the next one comes to its place.</summary>
    public void Renew() => m_Rows = [];
}
