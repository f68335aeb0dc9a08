using Gildrun.Data;
using Gildrun.UI;

namespace Gildrun.DevTools;

/// <summary>The samples of one feature's popups. A class that derives from this is found by itself.</summary>
public abstract class PopupSamples
{
    public static IReadOnlyList<Sample> All { get; } =
        [.. Kinds.Of<PopupSamples>().SelectMany(feature => feature.Samples).OrderBy(sample => sample.FullName, StringComparer.Ordinal)];

    protected abstract Sample[] Samples { get; }

    /// <summary>A few rewards of different kinds.</summary>
    protected static OfferData Gifts => new() { gold = 12_500, ruby = 60, stamina = 15 };

    /// <summary>The sample of that name, or else the first of that popup.</summary>
    public static Sample? Find(string name) =>
        All.FirstOrDefault(sample => sample.Name == name || sample.FullName == name)
        ?? All.FirstOrDefault(sample => sample.Popup.Name == name);

    /// <summary>For a popup that its plain <see cref="Popup.Show"/> fills.</summary>
    protected Sample Of<T>() where T : SingletonPopup<T> => Of<T>(popup => popup.Show());

    protected Sample Of<T>(Action<T> show) where T : SingletonPopup<T> => Of<T>(() => show(SingletonPopup<T>.getInstance()));

    /// <summary>For a popup that a static method opens.</summary>
    protected Sample Of<T>(Action open) where T : Popup => new(GetType().Name.Replace("Samples", ""), typeof(T), open);

    /// <summary>For a popup whose answer is awaited; nobody waits for this one.</summary>
    protected Sample Of<T>(Func<Task> ask) where T : Popup => Of<T>(() => ask().Forget($"Showing a sample of {typeof(T).Name}"));
}
