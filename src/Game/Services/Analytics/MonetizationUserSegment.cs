namespace Gildrun.Services.Analytics;

/// <summary>How near a player is to paying, in four steps.</summary>
public enum MonetizationUserSegment { Free, Ads, PreIAP, IAP }
