/*
 * Reports that the program's objects cannot be bound, resolved or made.
 */
namespace Korvalith.Engine.Composition;

public sealed class CompositionException(string message, Exception? inner = null) : Exception(message, inner);
