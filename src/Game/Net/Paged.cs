namespace Gildrun.Net;

/// <summary>One page of a list that the server hands out in pieces.</summary>
public abstract class Paged
{
    public int page;
    public int pageSize;
    public int totalItems;
    public int totalPages;
}
