namespace Gildrun.UI;

/// <summary>A title of the header, as the key of its text, and what the back button does while it stands there.</summary>
public sealed record HeaderTitleModel(string m_Title, Action? m_ActionClick);
