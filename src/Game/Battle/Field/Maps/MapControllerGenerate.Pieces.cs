namespace Gildrun.Battle.Field;

// The pieces that the ground lists. A map has them only when its mode asks: the same grounds also serve duels and raids.
public sealed partial class MapControllerGenerate
{
    bool m_HasPieces;

    /// <summary>Puts them up on the tiles that are furnished, and from now on with every tile.</summary>
    public void LayPieces()
    {
        m_HasPieces = true;
        Assets.PreloadArtOf(m_Data.Pieces.Select(MapPieces.TemplateOf));
        foreach (var part in m_Parts.Values.Where(part => part.IsLaid)) part.Pieces.Lay(this);
    }

    /// <summary>A closed court is its own arena: it has no pieces while a boss fights in it.</summary>
    public void ClearCourt()
    {
        foreach (var part in m_Parts.Values) part.Pieces.Clear();
    }

    public void RefurnishCourt()
    {
        if (m_HasPieces) LayPieces();
    }
}
