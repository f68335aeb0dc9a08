namespace Gildrun.Services.AdsLogin;

/// <summary>How far the next card of a kind has come.</summary>
public enum AdState { Empty, Loading, Ready, Failed }
