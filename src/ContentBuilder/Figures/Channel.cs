namespace Gildrun.ContentBuilder.Figures;

/// <summary>What a clip can change on a bone. Aim and Hold, from 0 to 1, say how far it follows what it aims at or holds on to.</summary>
public enum Channel { X, Y, Rot, Sx, Sy, Aim, Hold }
