#pragma once

#include <boost/asio/awaitable.hpp>
#include <boost/asio/io_context.hpp>
#include <functional>

// What players do, from its beginning to its end: the context runs so long. Throws what goes wrong in it.
void Tell(boost::asio::io_context& context, const std::function<boost::asio::awaitable<void>()>& story);
