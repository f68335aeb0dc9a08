namespace Gildrun.Battle.Characters;

/// <summary>What a pet or a summoned helper is doing.</summary>
public enum PetState { None, Idle, Pursue, Move, Attack, Die, Appearing, Faint, Follow }
