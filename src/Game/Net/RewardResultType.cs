namespace Gildrun.Net;

/// <summary>Whether a reward's display list also counts the skin buttons that duplicates were turned into.</summary>
public enum RewardResultType { Original, Converted }
