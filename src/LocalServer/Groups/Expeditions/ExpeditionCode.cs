namespace Gildrun.LocalServer.Groups;

/// <summary>Why an expedition's path refuses.</summary>
enum ExpeditionCode
{
    NotTaken = 4,
    NoOfficer = 5,
    WrongPhase = 6,
    NotNextStage = 7,
    NoFightsLeft = 8,
    ChestClosed = 9,
}
