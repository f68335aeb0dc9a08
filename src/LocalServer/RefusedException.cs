namespace Gildrun.LocalServer;

/// <summary>Ends a request that the rules forbid: nothing of it is kept, and the sender gets the code (<see cref="Route.Decided"/>).</summary>
sealed class RefusedException(int code) : Exception($"Refused with code {code}")
{
    public int Code => code;
}
