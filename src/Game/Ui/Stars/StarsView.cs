/*
 * Fixes the kind of star for two rows; a length of 0 leaves it to Initialize.
 */
namespace Korvalith.Game.Ui.Stars;

public sealed class StarsView(int starsAmount = 0) : BaseStarsView<StarView>(starsAmount);

public sealed class NotesView(int starsAmount = 0) : BaseStarsView<NoteView>(starsAmount);
