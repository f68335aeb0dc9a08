namespace Gildrun.Data;

/// <summary>How often one chapter of one mode was played, won and lost.</summary>
public sealed class GamePlayCountModel
{
    public string m_GameMode = "";
    public int m_ChapterID;
    public int m_PlayCount;
    public int m_WinCount;
    public int m_LoseCount;
}
